/*
 * Copies incoming changes into the object the page was given, so whoever else holds it sees them,
 * and removes assistants from unopened positions.
 */
#include "features/formations/modes/InPlaceFormationPage.h"

#include "data/formations/FormationWire.h"
#include "data/player/PlayerRoleData.h"

InPlaceFormationPage::Parameter InPlaceFormationPage::Sample() {
  return {.formationData = Role().GetCurFormationData()->Clone()};
}

void InPlaceFormationPage::FormationUpdate(Formation data) {
  if (!data) return;
  // Data that is already this object needs no copying, only redrawing.
  if (data != curFormation) curFormation->UpdateCurFormation(*data);
  ShowPlaces();
  UpdateBottomInfo();
}

bool InPlaceFormationPage::HasFreeAssistPlace() const {
  return curFormation->GetSubBattleHeroCount() < OpenAssistPositions(curFormation->curArrayId);
}

void InPlaceFormationPage::ClearSurplusAssistants() {
  const int open = OpenAssistPositions(curFormation->curArrayId);
  for (const auto& slot : curFormation->subBattleHeros) {
    // Positions count from 0: with 2 open, 0 and 1 stay and 2 is cleared.
    if (!slot->battleHero || slot->pos < open) continue;
    OnAssistantLeaves(*slot->battleHero);
    slot->CleanHero();
  }
}
