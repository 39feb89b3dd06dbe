/*
 * Shows a working copy of the team's formation and brings it into line with news from the team.
 * OnTeamChange compares the team's data with told, not with curFormation, so moves made only on
 * this page are not taken for somebody else's.
 */
#include "features/formations/others/FormationTeamOperatePage.h"

#include "data/player/PlayerRoleData.h"
#include "features/team/Events.h"
#include "features/team/TeamData.h"
#include "features/team/TeamMsg.h"

static PageClass<FormationTeamOperatePage> formationTeamOperatePageEntry{"FormationTeamOperatePage"};

void FormationTeamOperatePage::DoOpen() {
  FormationOperatePageBase::DoOpen();
  if (curFormation) On(CommonEvent::ON_UPDATE_TEAM_INFO, &FormationTeamOperatePage::OnTeamChange);
}

FormationTeamOperatePage::Formation FormationTeamOperatePage::FormationToShow() {
  const auto& ofTeam = Data<TeamData>().Formation();
  const auto shown = ofTeam ? ofTeam : FormationOperatePageBase::FormationToShow();
  // Two separate clones: moving heroes in the one on show must leave told as it was.
  told = shown ? shown->Clone() : nullptr;
  return told ? told->Clone() : nullptr;
}

// The order of the slots does not matter: hero 7 on place 1 and hero 9 on place 2 match in either
// order, but not when the two have swapped.
static bool HaveSamePlaces(const FormationData& one, const FormationData& other) {
  const auto place = [](const BattleSlot& slot) { return std::pair(slot->battlePos, slot->GetHeroId()); };
  return one.curArrayId == other.curArrayId &&
         std::ranges::is_permutation(one.battleHeros, other.battleHeros, {}, place, place);
}

// What was arranged here stays, unless somebody has come or gone, or has arranged the team meanwhile.
void FormationTeamOperatePage::OnTeamChange() {
  const auto& ofTeam = Data<TeamData>().Formation();
  if (ofTeam && !HaveSamePlaces(*ofTeam, *told)) {
    // Worked out before FormationToShow overwrites told.
    const bool isOtherLayout = ofTeam->curArrayId != told->curArrayId;
    curFormation = FormationToShow();
    if (isOtherLayout) UpdateLastArrayId(curFormation->curArrayId);
    curFormation->OnArrayIdChange(lastArrayId);
  }
  RefreshLeftTab();
  ShowPlaces();
}

// Also before another page takes its place.
void FormationTeamOperatePage::OnDisable() {
  if (!curFormation) return;
  // Noted as told, so that the same arrangement coming back is no news.
  told = curFormation->Clone();
  TeamMsg::CSUpdateTeamFormation(curFormation->Clone());
}

FormationTeamOperatePage::Parameter FormationTeamOperatePage::Sample() {
  return {.formationData = Role().GetCurFormationData()->Clone()};
}
