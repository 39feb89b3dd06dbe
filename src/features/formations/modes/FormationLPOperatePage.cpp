/*
 * Lets the player edit the selected ladder competition formation on a clone of the one in the
 * competition model. The page opens with an empty formation and asks the server; each answer
 * clones the model's formation again and marks its layout as the one in use. Edits go back through
 * FormationCommit, which sends the clone together with the model's current type, so that type must
 * be set before the page opens.
 */
#include "features/formations/modes/FormationLPOperatePage.h"

#include "data/player/PlayerRoleData.h"
#include "features/heroes/formation/NewMemberGreeting.h"
#include "features/pvp/Events.h"
#include "features/pvp/LadderCompetitionManager.h"

static PageClass<FormationLPOperatePage> formationLPOperatePageEntry{"FormationLPOperatePage"};

static LadderCompetitionFormationData& CompetitionFormations() {
  return LadderCompetitionManager::Instance().onceLadderCompetitionModel.ladderCompetitionFormationData;
}

void FormationLPOperatePage::DoOpen() {
  FormationOperatePageBase::DoOpen();
  // Both listeners are in place before the request goes out, so the answer cannot arrive unheard.
  On(CommonEvent::ON_LADDER_COMPETITION_FORMATION, &FormationLPOperatePage::OnLadderCompetitionFormation);
  On(CommonEvent::ON_LADDER_COMPETITION_FORMATION_UPDATE, &FormationLPOperatePage::OnFormationUpdate);
  LadderCompetitionManager::SendGetCommonFormation();
}

void FormationLPOperatePage::OnLadderCompetitionFormation() {
  FormationUpdate(CompetitionFormations().curFormationData()->Clone());
  UpdateLastArrayId(curFormation->curArrayId);
  if (arrayLeftTabTree) arrayLeftTabTree->SelectTab(curFormation->curArrayId);
}

void FormationLPOperatePage::OnFormationUpdate(const std::vector<int>& addHeroIds) {
  OnLadderCompetitionFormation();
  GreetAsNewMembers(addHeroIds);
}

bool FormationLPOperatePage::IsFormationMaximum() const {
  return OnceLadderCompetitionModel::IsFormationMaximum(*curFormation, CompetitionFormations().curFormationType);
}

// Each change is saved at once, so there is none on a layout that is still locked.
void FormationLPOperatePage::ShowPlaces() {
  const auto array = Role().GetArrayDataById(curFormation->curArrayId);
  const bool isUsable = array && array->isUnlock;
  adjustPanel->ShowAddPopupBtn(!IsFormationMaximum());
  adjustPanel->SetFormationData(curFormation, isUsable, isUsable);
}

void FormationLPOperatePage::FormationCommit() {
  // This looks at the list of slots, not at who stands in them: a formation whose slots are all
  // vacant is still sent.
  if (!curFormation->battleHeros.empty())
    LadderCompetitionManager::SendSetCommonFormation(CompetitionFormations().curFormationType, *curFormation);
}

// After a look at another layout everybody stands where they were in the one in use.
void FormationLPOperatePage::OnArrayCellClick(int arrayId) {
  // With layout 3 in use and 5 on show, a click on 3 fetches a fresh clone. A click on 3 while 3
  // is already shown keeps the present one.
  const bool isBack = arrayId == lastArrayId && arrayId != curFormation->curArrayId;
  if (isBack) curFormation = CompetitionFormations().curFormationData()->Clone();
  curFormation->OnArrayIdChange(arrayId);
  FormationUpdate(curFormation);
  UpdateBottomInfo();
}

void FormationLPOperatePage::ChooseHero(const BattleSlot& slot) {
  // The limit stops only a vacant slot; an occupied one can still change its hero when the
  // formation is full.
  if (!slot->battleHero && IsFormationMaximum()) return Tip(T("FormationNumMax"));
  if (HasFreeHero() && HasRoomFor(slot)) OpenPicker({.curType = SwitchType::LadderCompetition, .heroData = slot});
}

void FormationLPOperatePage::Sample() {
  CompetitionFormations().curFormationType = CCommonFormationType::LADDER_COMPETITION_FIGHT3;
}
