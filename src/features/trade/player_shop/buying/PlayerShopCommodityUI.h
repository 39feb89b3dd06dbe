/*
 * Shows a paged list of player offers and a small dialog for the number to buy. A press on a row
 * reaches the list through the row's onClick, the list remembers that row in curItem, and the
 * watch and buy buttons act on it. The three public Show methods lead into one private Show with a
 * different List value, and paging and Refresh both go through AskForPage.
 */
#pragma once
#include "protocol/player_shop.h"
#include "ui/icons/CommonIcon.h"
#include "ui/texts/TimeLeftLabel.h"

// Goods of a shop, with how many players watch them.
class PlayerShopCommodityItem : public Component {
 public:
  void SetData(const msg::Ref<msg::PlayerShopItem>& data);
  void SetSelect(bool isSelect) { selectSwitchObj.SetActive(isSelect); }

  // Also read by the list, which finds rows by the order id in it; it is unset until SetData has
  // run.
  msg::Ref<msg::PlayerShopItem> itemData;
  Callback<void(PlayerShopCommodityItem&)> onClick;

 private:
  void OnPointerClick() { onClick(*this); }
  void OnHeartClick();

  Ui<Button> card{this, "card", &PlayerShopCommodityItem::OnPointerClick};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> nameLabel{this, "nameLabel"}, sellPriceLabel{this, "sellPriceLabel"};
  Ui<TimeLeftLabel> leftTimeLabel{this, "leftTimeLabel"};
  Ui<Button> heartBtn{this, "heartBtn", &PlayerShopCommodityItem::OnHeartClick};
  Ui<Node> attentionSwitchObj{this, "attentionSwitchObj"}, selectSwitchObj{this, "selectSwitchObj"};
  Ui<Image> itemGloableAttention{this, "itemGloableAttention"};
};

// How many of the chosen goods are to be bought.
class UIBuyGoodTip : public Component {
 public:
  void InitData(const msg::Ref<msg::PlayerShopItem>& goods);

 private:
  void SetNum(int64_t count);
  // Neither step checks a bound, because SetNum pulls the number back into range.
  void OnAdd() { SetNum(curNum + 1); }
  void OnReduce() { SetNum(curNum - 1); }
  void OnClickFunc() { Run(Buy()); }
  void Cancel() { node.SetActive(false); }
  Routine Buy();

  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> nameTxt{this, "nameTxt"}, num{this, "num"}, total{this, "total"}, own{this, "own"};
  Ui<Button> addBtn{this, "addBtn", &UIBuyGoodTip::OnAdd}, subBtn{this, "subBtn", &UIBuyGoodTip::OnReduce};
  Ui<Button> cancelBtn{this, "cancelBtn", &UIBuyGoodTip::Cancel}, buyBtn{this, "buyBtn", &UIBuyGoodTip::OnClickFunc};
  msg::Ref<msg::PlayerShopItem> mData;
  int64_t curNum = 1;
};

// The offers of one kind of goods, those that the player watches, or those that are on display before they are sold.
class PlayerShopCommodityUI : public Component {
 public:
  void ShowItem(int itemId) { Show(OfItem, itemId); }
  void ShowWatched() { Show(Watched); }
  void ShowPublicity() { Show(Publicity); }
  // Asks for the page again without clearing the rows first, so the old ones stay until the answer
  // comes.
  void Refresh() { AskForPage(curPageNum); }

 private:
  // The values index the texts for an empty list in OnReceiveCommdityItemData, so a new kind needs
  // a text at the same position and a request in AskForPage.
  enum List { OfItem, Watched, Publicity };
  using Goods = std::vector<msg::Ref<msg::PlayerShopItem>>;

  void OnCreate() override;
  void Show(List list, int itemId = 0);
  void AskForPage(int page);
  void OnReceiveCommdityItemData(const Goods& goods, int pages, int page);
  void OnItemClick(PlayerShopCommodityItem& item);
  void UpdateGoods(const msg::Ref<msg::PlayerShopItem>& goods);
  void RefreshBottomButtons();
  // Pages count from zero, and AskForPage ignores one outside the range.
  void OnPrePageBtnClick() { AskForPage(curPageNum - 1); }
  void OnNextPageBtnClick() { AskForPage(curPageNum + 1); }
  void OnAttentionButtonClick();
  void OnBuyButtonClick();

  Cell<PlayerShopCommodityItem> commodityItem{this, "commodityItem"};
  Ui<Text> emptyTip{this, "emptyTip"}, pageNumLabel{this, "pageNumLabel"};
  Ui<Node> pageInfoObj{this, "pageInfoObj"};
  Ui<Button> prePageBtn{this, "prePageBtn", &PlayerShopCommodityUI::OnPrePageBtnClick};
  Ui<Button> nextPageBtn{this, "nextPageBtn", &PlayerShopCommodityUI::OnNextPageBtnClick};
  Ui<Button> attentionButton{this, "attentionButton", &PlayerShopCommodityUI::OnAttentionButtonClick};
  Ui<Text> attentionLabel{this, "attentionLabel"};
  Ui<Button> buyButton{this, "buyButton", &PlayerShopCommodityUI::OnBuyButtonClick};
  Ui<UIBuyGoodTip> buyNumber{this, "buyNumber"};

  // The rows now on view, in the order of the page; rebuilt with each page that is shown.
  std::vector<Handle<PlayerShopCommodityItem>> items;
  Handle<PlayerShopCommodityItem> curItem;
  List list = OfItem;
  // The item id matters only for OfItem; the other two lists leave it at 0.
  int curItemId = 0, totalPageNum = 0, curPageNum = 0;
};
