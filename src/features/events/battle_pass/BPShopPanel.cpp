/*
 * Opens the shop page inside the panel, with shop type 29 alone, whenever it is enabled.
 */
#include "features/events/battle_pass/BPShopPanel.h"

#include "tables/TableTextBlo.h"

static Class<BPShopPanel> bpShopPanelEntry{"BPShopPanel"};

void BPShopPanel::OnEnable() {
  constexpr int passShop = 29;
  npcShopPage->DoOpenEx({.shopTypes = {passShop}, .pageNames = {T("BattlePassShop")}});
}
