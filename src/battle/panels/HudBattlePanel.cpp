/*
 * Makes bars permanent for all units at Init and passes health changes on to them. The result view
 * and the end of the battle both destroy the bars.
 */
#include "battle/panels/HudBattlePanel.h"

#include "battle/panels/bars/BattleHpBarPanel.h"
#include "engine/templates/Class.h"

static Class<HudBattlePanel> hudPanelEntry{"HudBattlePanel"};

void HudBattlePanel::Init() {
  Reset();
  starPanel->Init();
  hpBarPanel->ShowAllHpBarsSwitch(true);
}

void HudBattlePanel::ResultCamera() {
  hpBarPanel->Clear();
  ClearPassingThings();
}

void HudBattlePanel::OnBattleOver() {
  Reset();
  hpBarPanel->Clear();
  starPanel->Clear();
}

void HudBattlePanel::SailorHpChange(BattleHero* unit) {
  if (unit) hpBarPanel->OnHpChange(*unit);
}
