#include "features/bag/page/BagTopButtonCenter.h"

#include "data/items/BagData.h"
#include "features/bag/BagLogic.h"
#include "features/bag/Events.h"
#include "features/equipment/crafting/combining/QuickCombineArgs.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/PageManager.h"

static Class<BagTopButtonCenter> bagTopButtonCenterEntry{"BagTopButtonCenter"};

using enum BagTabButtomType;

namespace {
bool IsFeatureOpen(const char* feature) { return SwitchManager::Instance().GetSwitchStates(feature); }
}

void BagTopButtonCenter::OnCreate() {
  tipTex = T("BagPageNoTipState");
  On(CommonEvent::ON_Train_Item_Combine, &BagTopButtonCenter::ItemCombineEnter);
}

void BagTopButtonCenter::SwitchTopButtom(BagTabButtomType tab, bool hasCells) {
  tabButtonType = tab;
  isDebrisState = isItemCombine = false;
  identBtn->node.SetActive(tab == BagEquip);
  oneKeyCombine->node.SetActive(tab == BagGem && IsFeatureOpen("GemQuickCombine"));
  recycleBtn->node.SetActive(tab != BagDerise);
  OfferExchange(hasCells);
}

void BagTopButtonCenter::OfferExchange(bool hasItems) {
  debrisBtn->node.SetActive(tabButtonType == BagDerise && hasItems && TableConfig::CardCombineOpenCfg == 1);
}

void BagTopButtonCenter::DebrisExchange() {
  const auto& fragments = Bag().CellsOf(msg::BagType::CUSTOM_TATTER_BAG);
  if (std::ranges::none_of(fragments, [](const auto& cell) { return cell->isFill; })) return;
  isDebrisState = !isDebrisState;
  exchangeChanged();
}

// The tab of gems keeps the button for itself.
void BagTopButtonCenter::ItemCombineEnter(bool show) {
  if (tabButtonType == BagGem) return;
  isItemCombine = show && IsFeatureOpen("ItemQuickCombine");
  oneKeyCombine->node.SetActive(isItemCombine);
}

void BagTopButtonCenter::OnOneKeyCombine() {
  auto& tips = GlobalLazyMessageManager::Instance();
  if (!IsFeatureOpen(isItemCombine ? "ItemQuickCombine" : "GemQuickCombine"))
    return tips.CreateGlobalPopTip("FunctionNotOpen");
  if (isItemCombine) return OpenPage("QuickCombinePage", QuickCombineArgs{.scrollView = grid, .types = {1, 2, 3}});
  const auto* gems = Bag().GetItemContainer(msg::BagType::CUSTOM_GEM_BAG);
  if (!gems || !gems->AnyFill()) return tips.CreateGlobalPopTip("noGemCanCombine");
  OpenPage("GemQuickCombinePage", grid);
}

void BagTopButtonCenter::SellClick() { OpenPage("RecyclePage"); }
void BagTopButtonCenter::warehouseClick() { OpenPage("WarehousePage"); }
void BagTopButtonCenter::IdentifyClick() { BagLogic::OnBatchIdentifyEquipment(identifyAtOnce); }
