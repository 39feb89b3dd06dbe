/*
 * Opens the embedded shop with the pass's shop type alone whenever the panel is enabled.
 */
#include "features/passes/battle_pass/BPShopPanel.h"

#include "tables/TableTextBlo.h"

static Class<BPShopPanel> bpShopPanelEntry{"BPShopPanel"};

void BPShopPanel::OnEnable() {
  npcShopPage->DoOpenEx({.shopTypes = {msg::ShopType::NavigationPass_SHOP}, .pageNames = {T("BattlePassShop")}});
}
