#pragma once
#include "protocol/player_shop.h"
#include "ui/pages/QXPage.h"

// One sale whose money is held back.
class UnfreezeMoneyItem : public Component {
 public:
  void SetItem(const msg::Ref<msg::FreezeOrderInfo>& order, Callback<void()> changed);
  const msg::Ref<msg::FreezeOrderInfo>& Order() const { return order; }
  bool IsChosen() const { return toggle->On(); }

 private:
  void OnToggleValueChanged(bool) { changed(); }

  Ui<Text> itemName{this, "itemName"}, itemTime{this, "itemTime"}, itemType{this, "itemType"};
  Ui<Text> itemMoney{this, "itemMoney"}, itemNeed{this, "itemNeed"};
  Ui<Toggle> toggle{this, "toggle", &UnfreezeMoneyItem::OnToggleValueChanged};
  msg::Ref<msg::FreezeOrderInfo> order;
  Callback<void()> changed;
};

// The server holds the money of a sale back for some days. Here the player pays to have it at once.
class UnfreezeMoneyPage : public QXPage {
 public:
  using Parameter = msg::SCDealingUnfreezeMoney;
  static Parameter Sample();
  void DoOpen() override;
  void DoReopen() override { DoOpen(); }
  void RefreshMoneyShow();
  void OnMakeSureBtnClick();

 private:
  std::vector<msg::Ref<msg::FreezeOrderInfo>> Chosen() const;

  Cell<UnfreezeMoneyItem> itemPref{this, "itemPref"};
  Ui<Text> freezeMoneyTxt{this, "freezeMoneyTxt"}, needDiamondTxt{this, "needDiamondTxt"};
  Ui<Text> gainMoneyTxt{this, "gainMoneyTxt"};
  Ui<Button> makeSureBtn{this, "makeSureBtn", &UnfreezeMoneyPage::OnMakeSureBtnClick};
  Ui<Button> cancelBtn{this, "cancelBtn", &UnfreezeMoneyPage::Close};
};
