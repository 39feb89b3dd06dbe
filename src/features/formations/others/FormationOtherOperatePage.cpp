/*
 * Shows somebody else's formation with choosing and moving switched off, and its heroes in a row
 * of cells. The layout level is not part of the formation but comes from Me().otherPlayerData, and
 * is 0 without it.
 */
#include "features/formations/others/FormationOtherOperatePage.h"

#include "data/player/OtherPlayerData.h"
#include "data/player/PlayerData.h"
#include "local_servers/state/Things.h"

static PageClass<FormationOtherOperatePage> formationOtherOperatePageEntry{"FormationOtherOperatePage"};

static int LayoutLevel() { return Me().otherPlayerData ? Me().otherPlayerData->arrayLv : 0; }

void FormationOtherOperatePage::DoOpen() {
  FormationOperatePageBase::DoOpen();
  if (!curFormation) return;
  sorts.Show(curFormation->battleHeros, [](UIFormationScrollCell& cell, const BattleSlot& slot) {
    cell.SetHeroData(slot);
    // A place without a hero still takes a cell, which is then hidden.
    cell.node.SetActive(slot->battleHero != nullptr);
  });
}

void FormationOtherOperatePage::ShowPlaces() {
  adjustPanel->SetFormationData(curFormation, false, false);
  if (subAdjustPanel) subAdjustPanel->ShowOthersFormation(curFormation, LayoutLevel());
}

void FormationOtherOperatePage::UpdateBottomInfo() {
  bottomInfoPanel->RefreshUI(*curFormation, curFormation->curArrayId, LeftTabType::Array, curArrayType, LayoutLevel());
  bottomInfoPanel->HideButtons();
}

FormationOtherOperatePage::Parameter FormationOtherOperatePage::Sample() {
  // Stored first, because LayoutLevel reads it when the page is drawn.
  Me().otherPlayerData = std::make_shared<OtherPlayerData>(sample::OtherWithCrew(2));
  return {.formationData = Me().otherPlayerData->formationData};
}
