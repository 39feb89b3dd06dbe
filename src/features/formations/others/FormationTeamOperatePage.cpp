#include "features/formations/others/FormationTeamOperatePage.h"

#include "data/player/PlayerRoleData.h"
#include "features/team/Events.h"
#include "features/team/TeamMsg.h"

static PageClass<FormationTeamOperatePage> formationTeamOperatePageEntry{"FormationTeamOperatePage"};

void FormationTeamOperatePage::DoOpen() {
  FormationOperatePageBase::DoOpen();
  if (!curFormation) return;
  On(CommonEvent::ON_UPDATE_TEAM_INFO, [this] {
    RefreshLeftTab();
    ShowPlaces();
  });
}

void FormationTeamOperatePage::DoClose(bool immediately) {
  if (curFormation) TeamMsg::CSUpdateTeamFormation(curFormation);
  FormationOperatePageBase::DoClose(immediately);
}

FormationTeamOperatePage::Parameter FormationTeamOperatePage::Sample() {
  return {.formationData = Role().GetCurFormationData()->Clone()};
}
