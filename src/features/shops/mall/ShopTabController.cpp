/*
 * Turns the shops of a mall message into tabs and their pages into a row of toggles, and tells one
 * callback which shop and page to show. Select and a click on a tab both lead to TabCallBack,
 * which rebuilds the toggles and then reports; a click on a toggle reports without rebuilding.
 * They share the two current indices, which must be set before InitTips and TriggerShopTab run, as
 * both use them unchecked.
 */
#include "features/shops/mall/ShopTabController.h"

#include "base/Find.h"
#include "protocol/shop.h"

static Class<ShopPageTip> shopPageTipEntry{"ShopPageTip"};
static Class<ShopTabController> shopTabControllerEntry{"ShopTabController"};

void ShopTabController::Init(const msg::SCGetShopMallStruct& structInfoMsg, Chosen chosen, int selectTabId,
                             int selectTipId) {
  if (uiTab->IsInit()) return Log::Error("重复加载");
  // Shops without pages are dropped, so page index 0 exists in each one that stays.
  ShopStructData = All(structInfoMsg.tabInfos, [](const msg::ShopTabInfo& shop) { return !shop.shopPageIds.empty(); });
  if (ShopStructData.empty()) return Log::Error("商城结构为空");
  OnClickShopTabInfo = std::move(chosen);
  UITab::Captions names;
  for (const auto& shop : ShopStructData) names.emplace_back(shop->shopTypeName);
  uiTab->InitTab(std::move(names), {this, &ShopTabController::TabCallBack});
  Select(selectTabId, selectTipId);
}

void ShopTabController::Select(int selectTabId, int selectTipId) {
  if (ShopStructData.empty()) return;
  const auto found =
      std::ranges::find_if(ShopStructData, [=](const auto& shop) { return shop->shopTypeId == selectTabId; });
  const bool isThere = found != ShopStructData.end();
  if (!isThere) Log::Info("<color=green>未查询到 商店类型id:{}  分页号id: {}</color>", selectTabId, selectTipId);
  const int first = isThere ? static_cast<int>(found - ShopStructData.begin()) : 0;
  const auto& pages = ShopStructData[static_cast<size_t>(first)]->shopPageIds;
  const auto page = std::ranges::find(pages, selectTipId);
  // The page counts only together with its shop: with pages 11, 12, 13 and 12 wanted the index is
  // 1, but 0 if the shop wasn't found.
  CurSelectTipIndex = isThere && page != pages.end() ? static_cast<int>(page - pages.begin()) : 0;
  // With -1, TabCallBack neither takes the tab for the current one nor resets the page chosen
  // above. Tabs count from 1, so shop index 2 is tab 3.
  CurSelectTabIndex = -1;
  uiTab->SwitchTab(first + 1);
}

// A shop opens at its first page, unless another one was asked for.
void ShopTabController::TabCallBack(int index) {
  if (index - 1 == CurSelectTabIndex) return;
  if (CurSelectTabIndex >= 0) CurSelectTipIndex = 0;
  CurSelectTabIndex = index - 1;
  InitTips();
  TriggerShopTab();
}

void ShopTabController::InitTips() {
  const msg::ShopTabInfo& shop = *ShopStructData[static_cast<size_t>(CurSelectTabIndex)];
  tipRoot.SetActive(shop.shopPageIds.size() > 1);
  tip.Show(shop.shopPageIds, [&](ShopPageTip& each, int, int index) {
    const auto* name = At(shop.shopPageNames, index);
    each.name = name ? std::string(*name) : std::string();
    // A toggle may be shown again for another shop; listeners left from before would handle a
    // click twice.
    each.toggle->onChange.RemoveAll();
    each.toggle->SetQuiet(index == CurSelectTipIndex);
    each.toggle->onChange.Add([this, index](bool isOn) {
      if (isOn) OnClickTip(index);
    });
  });
}

void ShopTabController::OnClickTip(int index) {
  if (std::exchange(CurSelectTipIndex, index) != index) TriggerShopTab();
}

void ShopTabController::TriggerShopTab() const {
  const msg::ShopTabInfo& shop = *ShopStructData[static_cast<size_t>(CurSelectTabIndex)];
  OnClickShopTabInfo(shop.shopTypeId, shop.shopPageIds[static_cast<size_t>(CurSelectTipIndex)]);
}

template ClassInfo& ClassInfo::Of<ShopTabController>();
