/*
 * Declares the trader's two kinds of cell and the panel both lead to. A cell shows its data and
 * passes a press on through opens, which its owner assigns; the owner then calls the panel with
 * the data and the action that its button shall run. Nothing here talks to the server.
 */
#pragma once
#include "protocol/mysterious_sea.h"
#include "ui/icons/CoinDisplay.h"
#include "ui/icons/CommonIcon.h"

// Something that may be taken into the mysterious sea.
struct SeaItemBagData {
  explicit SeaItemBagData(int itemId);

  msg::ItemBase itemBaseData;  // with how many the player has, up to 999
  // The constructor leaves it false; the owner sets it before handing the struct to a cell or the
  // panel.
  bool isCarry = false;
};

class SeaShopCell : public Component {
 public:
  void LoadData(const msg::MSeaShopItem& good);
  // Assign it along with LoadData, or a cell given another good would still open the former one.
  Callback<void()> opens;

 private:
  void OnClickButton() { opens(); }

  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> itemName{this, "itemName"}, discountText{this, "discountText"};
  Ui<Node> soldOutMark{this, "soldOutMark"};
  Ui<CoinDisplay> coinDisplayer{this, "coinDisplayer"};
  Ui<Button> OpenDetailButton{this, "OpenDetailButton", &SeaShopCell::OnClickButton};
};
extern template ClassInfo& ClassInfo::Of<SeaShopCell>();

class SeaShopCarryItemCell : public Component {
 public:
  void Init(const SeaItemBagData& thing);
  Callback<void()> opens;

 private:
  void OnCarryItemClick() { opens(); }

  Ui<CommonIcon> ItemIconKit{this, "ItemIconKit"};
  Ui<Node> checkMark{this, "checkMark"};
  Ui<Button> button{this, "button", &SeaShopCarryItemCell::OnCarryItemClick};
};
extern template ClassInfo& ClassInfo::Of<SeaShopCarryItemCell>();

// A closer look at a good, or at something to take along.
class SeaShopItemInfoPart : public Component {
 public:
  void OpenSeaShopItemInfo(const msg::MSeaShopItem& good, Callback<void()> buys);
  void OpenSeaShopItemInfo(const SeaItemBagData& thing, Callback<void()> carries);
  void CloseUI() { node.SetActive(false); }

 private:
  // acts replaces the action of the former opening, so a press acts on what is shown now.
  void LoadUI(const msg::ItemBase& item, bool isGood, Callback<void()> acts);
  void Act();

  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> titleText{this, "titleText"}, desText{this, "desText"}, haveText{this, "haveText"};
  Ui<Node> costParrentObj{this, "costParrentObj"};
  Ui<CoinDisplay> coinDisplayer{this, "coinDisplayer"};
  Ui<Button> closeInfoBtn{this, "closeInfoBtn", &SeaShopItemInfoPart::CloseUI};
  Ui<Button> buyButton{this, "buyButton", &SeaShopItemInfoPart::Act};
  Ui<Button> carryButton{this, "carryButton", &SeaShopItemInfoPart::Act};
  Callback<void()> onAct;
};
extern template ClassInfo& ClassInfo::Of<SeaShopItemInfoPart>();
