#pragma once
#include "features/bag/HeldItem.h"
#include "protocol/player_shop.h"
#include "ui/icons/CommonIcon.h"

class ShipData;

// What the player would sell: from the bag, or a ship.
struct ThingToSell {
  std::shared_ptr<BagCell> cell = {};
  std::shared_ptr<const ShipData> ship = {};

  int ItemId() const;
  int ItemType() const;
  int Count() const { return cell ? cell->Count : 1; }
  bool IsPrecious() const { return ship || (cell && cell->cellInfo->preciousGoogs); }
};

class UIShopOtherGoodsItem : public Component {
 public:
  void InitData(const msg::OthersSellItemInfo& offer);

 private:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> nameTxt{this, "nameTxt"}, money{this, "money"};
};

// Prices a thing and puts it on sale. The price of most goods moves in steps around what the server thinks fair; that
// of precious ones is the player's own, within limits.
class UISellOnPage : public Component {
 public:
  void InitData(const msg::SCOtherPlayerSellItem& data, ThingToSell thing);

 private:
  void OnCreate() override;
  void FollowThing();
  void ShowThing();
  void ShowOtherOffers();

  void SetNum(int64_t count);
  void OnAdd() { SetNum(curNum + 1); }
  void OnSub() { SetNum(curNum - 1); }
  void OnNumPadBtn();

  void SetPriceAddition(int64_t addition);
  void OnAddPrice() { SetPriceAddition(int64_t{priceAddition} + mData.limitValue); }
  void OnSubPrice() { SetPriceAddition(int64_t{priceAddition} - mData.limitValue); }
  void SetPreciousPrice(int64_t price);
  void OnPresousBtn();
  void UpdateTotalPriceData();

  void SellOnClick() { Run(Sell()); }
  Routine Sell();
  Routine PutOnShelf();

  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> nameText{this, "nameText"}, levelText{this, "levelText"}, descText{this, "descText"};
  Cell<UIShopOtherGoodsItem> otherOffer{this, "otherOffer"};
  Ui<Text> noOffers{this, "noOffers"};

  Ui<Text> numLabel{this, "numLabel"};
  Ui<Button> addBtn{this, "addBtn", &UISellOnPage::OnAdd}, subBtn{this, "subBtn", &UISellOnPage::OnSub};
  Ui<Button> numPadBtn{this, "numPadBtn", &UISellOnPage::OnNumPadBtn};

  Ui<Text> priceLabel{this, "priceLabel"}, recommdText{this, "recommdText"}, defaultText{this, "defaultText"};
  Ui<Button> addPriceBtn{this, "addPriceBtn", &UISellOnPage::OnAddPrice};
  Ui<Button> subPriceBtn{this, "subPriceBtn", &UISellOnPage::OnSubPrice};
  Ui<Button> preciousBtn{this, "preciousBtn", &UISellOnPage::OnPresousBtn};

  Ui<Text> totalPrice{this, "totalPrice"}, taxPrice{this, "taxPrice"}, shopBagLeftNum{this, "shopBagLeftNum"};
  Ui<Button> sellBtn{this, "sellBtn", &UISellOnPage::SellOnClick};

  msg::SCOtherPlayerSellItem mData;
  ThingToSell thing;
  HeldItem held;  // the same, if it comes from the bag
  Running toShelf;
  int64_t curNum = 1, curPrice = -1;  // of one piece; -1: none yet
  int priceAddition = 0;              // in ten-thousandths
};
