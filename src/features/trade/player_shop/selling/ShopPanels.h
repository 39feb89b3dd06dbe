/*
 * Declares the panels that the player's shop page opens on top of itself. Each is filled by a
 * public InitData or Show, which also makes it visible, and its buttons then act on what was
 * stored there. Buttons that need an answer from the server start a Routine through Run. The
 * details page owns the funds page and opens it for either direction, while the best sellers page
 * fills one row per deal.
 */
#pragma once
#include "engine/widgets/InputField.h"
#include "protocol/player_shop.h"
#include "ui/icons/CommonIcon.h"
#include "ui/tabs/UITab.h"

// What opens over the player's own shop.

// Takes goods down, or puts them on sale again when their time has run out.
class UISellDownPage : public Component {
 public:
  // Has to run before either button is used, since it sets the order id that the requests send.
  void InitData(const msg::Ref<msg::PlayerShopItem>& goods);

 private:
  void OnBtnDownClick() { Run(TakeDown()); }
  void OnResetUpShelfClick() { Run(SellAgain()); }
  Routine TakeDown();
  Routine SellAgain();

  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"}, richText{this, "richText"};
  Ui<Text> singlePrice{this, "singlePrice"}, totalPrice{this, "totalPrice"};
  Ui<Button> downBtn{this, "downBtn", &UISellDownPage::OnBtnDownClick};
  Ui<Button> resetBtn{this, "resetBtn", &UISellDownPage::OnResetUpShelfClick};
  // Stays 0 until InitData fills it from the goods.
  int64_t orderId = 0;
};

// Moves money between the player and the shop's funds.
class UIPutAndGetMoneyPage : public Component {
 public:
  enum Type { PutIn = 1, TakeOut };
  void InitData(Type type);

 private:
  // The one place that changes the amount. Buttons, number pad and opening all pass through it, so
  // the amount stays between 0 and totalMoney and the buttons match it.
  void SetInput(int64_t amount);
  void Add() { SetInput(curInputMoney + 1); }
  // With a total of 500, pressing at 2 gives 1 and pressing again gives 500. From 0 it jumps to
  // 500 as well, so one press picks everything.
  void Reduce() { SetInput(curInputMoney > 1 ? curInputMoney - 1 : totalMoney); }  // below the least lies the most
  void OnOpenNumPad();
  void OnOKClick() { Run(Move()); }
  Routine Move();

  Ui<Text> inputLabel{this, "inputLabel"}, maxInput{this, "maxInput"};
  Ui<Node> putTips{this, "putTips"}, getTips{this, "getTips"};
  Ui<Button> addBtn{this, "addBtn", &UIPutAndGetMoneyPage::Add};
  Ui<Button> subBtn{this, "subBtn", &UIPutAndGetMoneyPage::Reduce};
  Ui<Button> padBtn{this, "padBtn", &UIPutAndGetMoneyPage::OnOpenNumPad};
  Ui<Button> okBtn{this, "okBtn", &UIPutAndGetMoneyPage::OnOKClick};
  Type type = PutIn;
  // The total is fixed when the page opens and never exceeds the largest int; the amount is
  // bounded by it.
  int64_t totalMoney = 0, curInputMoney = 0;
};

// Shows the shop's details and is the way to renaming it, to its funds and to the money still
// being checked. Labels are copied from the shop record on Show; afterwards only the balance and
// the name are renewed.
class UIShopInfoPage : public Component {
 public:
  void Show();

 private:
  void OnCreate() override;
  // Toggles, so a second press closes the rename box again without sending anything.
  void ShowRename() { changeNameObj.SetActive(!changeNameObj->Active()); }
  void ShopChangeName() { Run(Rename()); }
  Routine Rename();
  // Both directions share one panel; opening it for one resets whatever was entered for the other.
  void PutInMoney() { putAndGetObj->InitData(UIPutAndGetMoneyPage::PutIn); }
  void GetOutMoney() { putAndGetObj->InitData(UIPutAndGetMoneyPage::TakeOut); }
  void CheckingMoney() { Run(ShowCheckingMoney()); }
  Routine ShowCheckingMoney();

  Ui<Text> shopName{this, "shopName"}, shopOwner{this, "shopOwner"}, shopId{this, "shopId"}, dateTime{this, "dateTime"};
  Ui<Text> shopCellNum{this, "shopCellNum"}, basicMoney{this, "basicMoney"}, dayMaintain{this, "dayMaintain"};
  Ui<Button> renameBtn{this, "renameBtn", &UIShopInfoPage::ShowRename};
  Ui<Node> changeNameObj{this, "changeNameObj"};
  Ui<InputField> nameInput{this, "nameInput"};
  Ui<Text> changeNameTipsTxt{this, "changeNameTipsTxt"};
  Ui<Button> changeNameBtn{this, "changeNameBtn", &UIShopInfoPage::ShopChangeName};
  Ui<Button> putInBtn{this, "putInBtn", &UIShopInfoPage::PutInMoney};
  Ui<Button> getOutBtn{this, "getOutBtn", &UIShopInfoPage::GetOutMoney};
  Ui<Button> checkingBtn{this, "checkingBtn", &UIShopInfoPage::CheckingMoney};
  Ui<UIPutAndGetMoneyPage> putAndGetObj{this, "putAndGetObj"};
};

// One row of the best sellers. The count has a label of its own, so the icon is drawn without one.
class UIPlayerDealItem : public Component {
 public:
  void InitData(const msg::PlayerShopTopDealing& deal);

 private:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> nameTxt{this, "nameTxt"}, numTxt{this, "numTxt"}, totalTxt{this, "totalTxt"};
};

// What the shop sold best on one of the last days.
class UIPlayerDealPage : public Component {
 public:
  void Show();

 private:
  void OnCreate() override;
  // Only sends the request. The list changes when the reply reaches the handler registered in
  // OnCreate.
  void RequestData(int day);

  Ui<UITab> days{this, "days"};
  Ui<Text> taxTxt{this, "taxTxt"}, noDeals{this, "noDeals"};
  Cell<UIPlayerDealItem> dealItem{this, "dealItem"};
};
