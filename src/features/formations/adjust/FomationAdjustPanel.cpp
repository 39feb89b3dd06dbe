/*
 * Shows the fighting heroes of a formation on the battle grid. Each refresh fills every cell from
 * the slot at its battle position, and the base class handles dragging and calls back here to swap
 * two positions in the data.
 */
#include "features/formations/adjust/FomationAdjustPanel.h"

static Class<FomationAdjustPanel> fomationAdjustPanelEntry{"FomationAdjustPanel"};

void FomationAdjustPanel::SetFormationData(std::shared_ptr<FormationData> formation, bool canOperateFormation,
                                           bool canOperatePosition) {
  curFormation = std::move(formation);
  isCanOperateFormation = canOperateFormation;
  isCanOperatePosition = canOperatePosition;
  RefreshFormationData();
}

void FomationAdjustPanel::RefreshFormationData() {
  using enum FormationSubAdjustCellState;
  for (FormationAdjustCell* cell : cells) {
    const auto slot = curFormation ? curFormation->GetHeroByBattlePos(cell->Pos()) : nullptr;
    // No formation or no slot here: the default content is disabled, so the cell is no target for
    // a drag either.
    if (!slot) {
      cell->SetData({});
      continue;
    }
    const auto hero = slot->GetBattleHeroWithDemo();
    cell->SetData({.state = hero ? Normal : Empty,
                   .hero = hero,
                   .playerId = slot->playerId,
                   .isDragable = slot->isDragable,
                   .offersHeroes = isCanOperateFormation && isShowAddPopupBtn});
  }
}

void FomationAdjustPanel::HideAddPopupBtn() {
  for (FormationAdjustCell* cell : cells) cell->HideAddButton();
}

void FomationAdjustPanel::OnFormationItemClick(int battlePos) {
  if (!IsJumping() && !IsDragging()) FormationPlaces::OnFormationItemClick(battlePos);
}

void FomationAdjustPanel::ExchangeInFormation(int from, int to) {
  // Both slots are looked up before either moves; afterwards a search for the target position
  // could find the hero who has just arrived.
  const auto first = curFormation->GetHeroByBattlePos(from), second = curFormation->GetHeroByBattlePos(to);
  if (first) first->battlePos = to;
  if (second) second->battlePos = from;
}
