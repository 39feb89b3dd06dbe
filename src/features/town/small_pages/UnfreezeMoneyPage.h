#pragma once
#include "protocol/player_shop.h"
#include "ui/pages/QXPage.h"

// One sale whose money is held back.
class UnfreezeMoneyItem : public Component {
 public:
  using Order = msg::Ref<msg::FreezeOrderInfo>;
  using Choose = Callback<void(const Order& order, bool isChosen)>;
  void SetItem(const Order& order, Choose onChoose);

 private:
  void OnToggleValueChanged(bool isOn) { choose(order, isOn); }

  Ui<Text> itemName{this, "itemName"}, itemTime{this, "itemTime"}, itemType{this, "itemType"};
  Ui<Text> itemMoney{this, "itemMoney"}, itemNeed{this, "itemNeed"};
  Ui<Toggle> toggle{this, "toggle", &UnfreezeMoneyItem::OnToggleValueChanged};
  Order order;
  Choose choose;
};

// The server holds the money of a sale back for some days. Here the player pays to have it at once.
class UnfreezeMoneyPage : public QXPage {
 public:
  static constexpr auto Intended = "fight:toggle";  // what is given away for good is chosen anew
  using Parameter = msg::SCDealingUnfreezeMoney;
  static Parameter Sample();
  void DoOpen() override;
  void DoReopen() override { DoOpen(); }
  void OnMakeSureBtnClick();

 private:
  void Choose(const UnfreezeMoneyItem::Order& order, bool isChosen);
  void RefreshMoneyShow();

  Cell<UnfreezeMoneyItem> itemPref{this, "itemPref"};
  Ui<Text> freezeMoneyTxt{this, "freezeMoneyTxt"}, needDiamondTxt{this, "needDiamondTxt"};
  Ui<Text> gainMoneyTxt{this, "gainMoneyTxt"};
  Ui<Button> makeSureBtn{this, "makeSureBtn", &UnfreezeMoneyPage::OnMakeSureBtnClick};
  Ui<Button> cancelBtn{this, "cancelBtn", &UnfreezeMoneyPage::Close};
  std::vector<UnfreezeMoneyItem::Order> chosen;  // released in the order of their choice
};
