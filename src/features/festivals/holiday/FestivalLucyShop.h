/*
 * Declares the festival's shop tab and the cell that shows one of its goods. The tab hands each
 * cell a good together with its purchase limit, and the cell works out from these whether it can
 * still be bought.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/festivals/holiday/FestivalSubContent.h"
#include "protocol/shop.h"
#include "ui/icons/CommonIcon.h"
#include "ui/texts/TimeLeftLabel.h"

// Shows one good, and keeps it because a press passes it on to the buy page.
class FestivalLucyShopItem : public Component {
 public:
  void SetData(const msg::Ref<msg::ShopGood>& data, const msg::ShopLimitData& limitData);
  // How many more may be bought. Anything below 1 counts as sold out.
  static int Remaining(std::string_view limitType, const msg::ShopLimitData& bought);  // purchases

 private:
  void OnItemClick();

  Ui<Button> button{this, "button", &FestivalLucyShopItem::OnItemClick};
  Ui<Text> nameLabel{this, "nameLabel"}, costNumLabel{this, "costNumLabel"}, discountLabel{this, "discountLabel"};
  Ui<Text> itemNumLabel{this, "itemNumLabel"};
  Ui<GroupSpriteKit> costIcon{this, "costIcon"};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Node> sellOutObj{this, "sellOutObj"}, discountObj{this, "discountObj"};
  msg::Ref<msg::ShopGood> good;
  // Set anew by SetData; while it is true, OnItemClick does nothing.
  bool isSellOut = false;
};

// The festival's shop. Its goods change by themselves, and a few times when the player wants it.
class FestivalLucyShop : public FestivalSubContent {
 public:
  void Open() override;
  // Limits and goods may have changed while the tab was out of sight, so both are fetched again.
  void ReShowTab() override { RequestShopInfo(); }
  void OnRemoveCoverPage() override { RequestShopInfo(); }

 private:
  void RequestShopInfo() const;
  void OnSCGetLimitList(const msg::SCGetLimitList& reply);
  void OnSCGetShopItemList(const msg::SCGetShopItemList& reply);
  void ShowRefreshes(const msg::SCGetShopItemList& reply);
  void OnRefreshButtonClick();

  Cell<FestivalLucyShopItem> shopItemPrefab{this, "shopItemPrefab"};
  Ui<Node> nextRefresh{this, "nextRefresh"}, refreshFreeObj{this, "refreshFreeObj"}, cost{this, "cost"};
  Ui<TimeLeftLabel> autoRefreshTimeLabel{this, "autoRefreshTimeLabel"};
  Ui<GroupSpriteKit> refreshCostIcon{this, "refreshCostIcon"};
  Ui<Text> refreshCostNumLabel{this, "refreshCostNumLabel"}, refreshRemainTimeLabel{this, "refreshRemainTimeLabel"};
  Ui<Button> refresh{this, "refresh", &FestivalLucyShop::OnRefreshButtonClick};

  // Held from the reply with the limits until the one with the goods, which looks its entries up
  // here.
  std::vector<msg::Ref<msg::ShopLimitData>> cacheLimitDictDatas;
  // Kept from the last reply, because the refresh button and the delayed call that enables it read
  // it later.
  int leftRefreshTime = 0;
};
