/*
 * Lets the player found a shop or, once there is one, run it. The shop page keeps two lists,
 * things that could be sold and goods already on the shelf, and each leads to its own panel: a
 * thing to sell goes through a routine before it is priced, while shelf goods open the take-down
 * page at once. Unlocking a cell is a routine too. The panels are children of the shop page and
 * are filled anew by their Show or InitData when opened.
 */
#pragma once
#include "features/trade/player_shop/selling/ShopPanels.h"
#include "features/trade/player_shop/selling/UISellOnPage.h"
#include "ui/texts/TimeLeftLabel.h"

// Something that the player could put on sale.
class UIShopItemIcon : public Component {
 public:
  void InitData(ThingToSell thing, Callback<void(const ThingToSell&)> act);

 private:
  Ui<CommonIcon> icon{this, "icon"};
  ThingToSell thing;
};

// A cell of the shop with goods in it.
class UICommodityItem : public Component {
 public:
  void InitData(const msg::Ref<msg::PlayerShopItem>& goods);
  Callback<void(const msg::Ref<msg::PlayerShopItem>&)> onClick;

 private:
  // Hands on the goods record itself, so the listener needs no lookup by position in the list.
  void OnClickGoods() { onClick(mData); }

  Ui<Button> card{this, "card", &UICommodityItem::OnClickGoods};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> nameTxt{this, "nameTxt"}, moneyTxt{this, "moneyTxt"}, watchersTxt{this, "watchersTxt"};
  Ui<Text> sellingGoodsTxt{this, "sellingGoodsTxt"};
  Ui<TimeLeftLabel> timeTxt{this, "timeTxt"};
  msg::Ref<msg::PlayerShopItem> mData;
};

// For who has no shop yet.
class UICreateShopPage : public Component {
 public:
  void Show();

 private:
  void OnSetUpShop();

  Ui<Text> costCoin{this, "costCoin"}, curOwnCoin{this, "curOwnCoin"};
  Ui<InputField> nameTxt{this, "nameTxt"};
  Ui<Button> onCreateShopBtn{this, "onCreateShopBtn", &UICreateShopPage::OnSetUpShop};
  Ui<Text> levelDesTxt{this, "levelDesTxt"}, changeNameCostDesTxt{this, "changeNameCostDesTxt"};
  Ui<Text> maintainDesTxt{this, "maintainDesTxt"};
  Handle<Node> coinTip;
};

// The player's own shop: at the left what could be sold, beside it what is on the shelves.
class UIShopSellPage : public Component {
 public:
  void InitPage();

 private:
  void OnCreate() override;
  void ShowThings();
  void OnCellChanged();
  // A click handler is a plain void function, so it starts the routine through Run instead of
  // awaiting it.
  void OnSellOnItemClick(const ThingToSell& thing) { Run(PriceIt(thing)); }
  // Takes the thing by value, because a coroutine can outlive the click that started it and a
  // reference could dangle after the first co_await.
  Routine PriceIt(ThingToSell thing);
  // No routine is needed here: the goods record already holds what the page shows.
  void OnHaveSellingGoodsClick(const msg::Ref<msg::PlayerShopItem>& goods) { sellDownPage->InitData(goods); }
  void UnLockCell() { Run(Unlock()); }
  Routine Unlock();
  void OpenShopInfo() { shopInfoPage->Show(); }
  void CheckMoney() { dealPage->Show(); }

  Ui<Text> shopName{this, "shopName"}, sellNumInfo{this, "sellNumInfo"}, nothingToSell{this, "nothingToSell"};
  Cell<UIShopItemIcon> leftItem{this, "leftItem"};
  Cell<UICommodityItem> sellClone{this, "sellClone"};
  Cell<Component> noSellClone{this, "noSellClone"};
  Ui<Button> unlockCell{this, "unlockCell", &UIShopSellPage::UnLockCell};
  Ui<Text> unlockCellMoneyText{this, "unlockCellMoneyText"};
  Ui<Button> infoBtn{this, "infoBtn", &UIShopSellPage::OpenShopInfo};
  Ui<Button> dealsBtn{this, "dealsBtn", &UIShopSellPage::CheckMoney};
  Ui<UISellOnPage> sellOnPage{this, "sellOnPage"};
  Ui<UISellDownPage> sellDownPage{this, "sellDownPage"};
  Ui<UIShopInfoPage> shopInfoPage{this, "shopInfoPage"};
  Ui<UIPlayerDealPage> dealPage{this, "dealPage"};
  int64_t curCellUnlockMoney = 0;
};

// The one or the other, as the server says.
class PlayerShopSellUI : public Component {
 public:
  void Show();
  void Refresh();

 private:
  void OnCreate() override;
  void ShowShop();

  Ui<UICreateShopPage> createPage{this, "createPage"};
  Ui<UIShopSellPage> sellPage{this, "sellPage"};
};
