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
  return shown ? shown->Clone() : nullptr;
}

static bool HaveSameHeroes(const FormationData& one, const FormationData& other) {
  return std::ranges::is_permutation(one.GetAllBattleHeros(), other.GetAllBattleHeros(), {}, &HeroData::heroGuid,
                                     &HeroData::heroGuid);
}

// What was arranged here stays, unless other heroes have come.
void FormationTeamOperatePage::OnTeamChange() {
  const auto& ofTeam = Data<TeamData>().Formation();
  if (ofTeam && !HaveSameHeroes(*ofTeam, *curFormation)) {
    curFormation = ofTeam->Clone();
    curFormation->OnArrayIdChange(lastArrayId);
  }
  RefreshLeftTab();
  ShowPlaces();
}

void FormationTeamOperatePage::DoClose(bool immediately) {
  if (curFormation) TeamMsg::CSUpdateTeamFormation(curFormation);
  FormationOperatePageBase::DoClose(immediately);
}

FormationTeamOperatePage::Parameter FormationTeamOperatePage::Sample() {
  return {.formationData = Role().GetCurFormationData()->Clone()};
}
