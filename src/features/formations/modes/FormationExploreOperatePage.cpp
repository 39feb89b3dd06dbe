/*
 * Edits the formation for the explore bosses, opening at once with what the holder keeps or with
 * an empty formation. Meanwhile a coroutine asks the server, and the page is shown afresh if the
 * holder has a formation afterwards. Further changes arrive through two events, one for the
 * formation and one for its assistants.
 */
#include "features/formations/modes/FormationExploreOperatePage.h"

#include "data/formations/FormationWire.h"
#include "data/player/PlayerRoleData.h"
#include "features/formations/Events.h"

static PageClass<FormationExploreOperatePage> formationExploreOperatePageEntry{"FormationExploreOperatePage"};

void FormationExploreOperatePage::DoOpen() {
  ModeFormationPage::DoOpen();
  On(CommonEvent::ON_NEW_EXPLORE_FORMATION_CHANGE, &FormationExploreOperatePage::OnFormationAdjustUpdate);
  On(CommonEvent::ON_EXPLORE_SUB_FORMATION_SWITCH_HERO_FINISH, &FormationExploreOperatePage::OnSubHeroChange);
  // Started after the listeners are set, so that they are in place for whatever the answer sets
  // off.
  Run(Fetch());
}

// An empty one, until the server has answered.
FormationExploreOperatePage::Formation FormationExploreOperatePage::FormationToShow() {
  const auto& kept = Holder().GetCurrentFormation();
  return kept ? kept : std::make_shared<FormationData>();
}

Routine FormationExploreOperatePage::Fetch() {
  co_await Holder().Fetch(ExploreDataManager::formationType);
  if (Holder().GetCurrentFormation()) ShowKept();
}

void FormationExploreOperatePage::ShowPlaces() {
  adjustPanel->ShowAddPopupBtn(curFormation->GetBattleHeroCount() < PlayerRoleData::formationSlotNum);
  ModeFormationPage::ShowPlaces();
  // The number of open assist positions is asked for the layout on show, so the tip can change
  // with the layout alone.
  redTip.SetActive(curFormation->GetSubBattleHeroCount() < OpenAssistPositions(curFormation->curArrayId));
}

void FormationExploreOperatePage::ChooseHero(const BattleSlot& slot) {
  OpenPicker({.curType = PickerMode(), .heroData = slot});
}

void FormationExploreOperatePage::ChooseAssist(const SubBattleSlot& slot, int pos) {
  OpenPicker({.curType = SwitchType::ExploreFightSubFormation, .subHeroData = slot, .pos = pos});
}
