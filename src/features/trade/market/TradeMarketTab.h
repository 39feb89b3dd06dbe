/*
 * Declares the harbour's market as an outer tab, a buying and a selling side, the cells that these
 * fill, and a price comparison that both use. The outer tab fetches the list and switches sides,
 * while the sides keep only their widgets and the player's choice and read goods from
 * TradeMarketData. Clicks on cells come back through callbacks. The lists are filled again on
 * every refresh, so a choice is carried over by its item id and not by its cell.
 */
#pragma once
#include "features/trade/market/TradeMarketData.h"
#include "features/trade/player_shop/buying/UITradeTabCtrl.h"
#include "ui/icons/CommonIcon.h"
#include "ui/tabs/UITab.h"

// How the price stands against the usual one.
class TradeMarketPriceChange : public Component {
 public:
  void Show(const msg::MarketItemInfo& item);

 private:
  // All three hold the same words without a sign; the one that is active tells the direction.
  Ui<Text> riseNum{this, "riseNum"}, declineNum{this, "declineNum"}, equalNum{this, "equalNum"};
};

// One of the goods on the buying side. Init doesn't set the callback, so whoever fills the cell
// must do so before it can be clicked.
class TradeMarketBuyShopItem : public Component {
 public:
  void Init(const msg::Ref<msg::MarketItemInfo>& item);
  void SetSelect(bool isSelect) { selectMark.SetActive(isSelect); }

  // The tab reads the id of the chosen goods from here, both to find them again after a redraw and
  // to buy them.
  msg::Ref<msg::MarketItemInfo> data;
  Callback<void(TradeMarketBuyShopItem&)> callback;

 private:
  void ClickIt() { callback(*this); }

  Ui<Button> card{this, "card", &TradeMarketBuyShopItem::ClickIt};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> itemName{this, "itemName"}, limitText{this, "limitText"}, price{this, "price"};
  Ui<GroupSpriteKit> currencyIcon{this, "currencyIcon"};
  Ui<TradeMarketPriceChange> change{this, "change"};
  Ui<Node> soldOut{this, "soldOut"}, NeedObj{this, "NeedObj"}, selectMark{this, "selectMark"};
};

class TradeMarketBuyTab : public Component {
 public:
  void Show();
  void Refresh();  // the same goods are chosen

 private:
  void OnCreate() override;
  void ShowNeeds();
  void RefreshSV();
  void OnSelectShopItem(TradeMarketBuyShopItem& item);
  void RefreshHave();
  void OnSendBuy() { Run(Buy()); }
  Routine Buy();

  Ui<UITradeTabCtrl> types{this, "types"};
  Cell<TradeMarketBuyShopItem> shopItem{this, "shopItem"};
  Ui<Text> goldHave{this, "goldHave"}, itemHave{this, "itemHave"}, noGoods{this, "noGoods"};
  Ui<GroupSpriteKit> currencyIcon{this, "currencyIcon"};
  Ui<Button> BuyBtn{this, "BuyBtn", &TradeMarketBuyTab::OnSendBuy};
  // A row of the table, not owned here. While it is null the list is empty.
  const TableTradeType* type = nullptr;
  // Filled anew by each RefreshSV, which also empties chosen first.
  std::vector<Handle<TradeMarketBuyShopItem>> cells;
  Handle<TradeMarketBuyShopItem> chosen;
};

// One of the goods on the selling side. It has no button of its own; a click on the icon chooses
// it.
class TradeMarketSellShopItem : public Component {
 public:
  void Init(const msg::MarketItemInfo& item, Callback<void()> clicked);
  void SetSelect(bool isSelect) { selectMark.SetActive(isSelect); }

 private:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Node> selectMark{this, "selectMark"};
};

// The selling side. What the player clicked last and what the details show are kept apart, as they
// differ while a price is on its way.
class TradeMarketSellTab : public Component {
 public:
  void Show();
  void Refresh();  // the same goods are chosen, and as many

 private:
  void OnCreate() override;
  void OnSelectItem(int itemId);
  Routine AskForPrice(int itemId);
  void ShowGoods(const msg::Ref<msg::MarketItemInfo>& item);
  void SetCount(int64_t count);
  // May step out of range, as SetCount brings the number back within it.
  void OnPlus() { SetCount(curCount + 1); }
  void OnMinus() { SetCount(curCount - 1); }
  void OnSellItem();

  Cell<TradeMarketSellShopItem> sellItem{this, "sellItem"};
  Ui<Node> NoGoodsObj{this, "NoGoodsObj"}, RightPart{this, "RightPart"};
  Ui<Text> ItemName{this, "ItemName"}, Content{this, "Content"};
  Ui<TradeMarketPriceChange> change{this, "change"};
  Ui<Text> TotalNum{this, "TotalNum"}, TotalPrice{this, "TotalPrice"}, HaveDimondNum{this, "HaveDimondNum"};
  Ui<GroupSpriteKit> priceIcon{this, "priceIcon"}, haveIcon{this, "haveIcon"};
  Ui<Button> PlusBtn{this, "PlusBtn", &TradeMarketSellTab::OnPlus};
  Ui<Button> MinusBtn{this, "MinusBtn", &TradeMarketSellTab::OnMinus};
  Ui<Button> SellBtn{this, "SellBtn", &TradeMarketSellTab::OnSellItem};
  std::vector<std::pair<int, Handle<TradeMarketSellShopItem>>> cells;  // by item
  // What the details show and what would be sold. It is null while they are hidden, and then
  // SetCount and OnSellItem do nothing.
  msg::Ref<msg::MarketItemInfo> data;
  // The item clicked last, or 0 for none.
  int curItem = 0;
  // At least 1 once an item has been shown, and never more than haveNum unless that is 0.
  int64_t curCount = 0;
  // Unbound pieces, counted when the details were last filled.
  int64_t haveNum = 0;
};

// The harbour's own market. Its prices are asked for whenever it opens.
class TradeMarketTab : public Component {
 public:
  // Each value is one less than the number of its tab.
  enum Side { Buying, Selling };
  void Show(int side);
  void Refresh();

 private:
  // Calls show only after a reply has come and been stored.
  Routine Fetch(Callback<void()> show);
  void OnSelectTab(int tab);

  Ui<UITab> sides{this, "sides"};
  Ui<TradeMarketBuyTab> buyTab{this, "buyTab"};
  Ui<TradeMarketSellTab> sellTab{this, "sellTab"};
};
