/*
 * Shows those who applied to the current team, read afresh from TeamData at each team or list
 * event. Answers go out from the rows and clearing goes out from here, but neither changes the
 * list locally: it shrinks when TeamData does.
 */
#include "features/team/joining/TeamApplyListPage.h"

#include "data/player/PlayerData.h"
#include "data/red_points/RedPointTips.h"
#include "data/settings/GameSettingData.h"
#include "features/team/Events.h"
#include "features/team/TeamData.h"
#include "features/team/TeamMsg.h"
#include "local_servers/state/Team.h"

static PageClass<TeamApplyListPage> teamApplyListPageEntry{"TeamApplyListPage", PopUp};

void TeamApplyListPage::Sample() {
  const auto team = sample::TeamLedBy(Me().playerId);
  team->applies = {sample::Teammate(9), sample::Teammate(10), sample::Teammate(11)};
  Data<TeamData>().UpdateTeam(team);
}

void TeamApplyListPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_UPDATE_APPLYLIST, &TeamApplyListPage::RefreshApplyList);
  On(CommonEvent::ON_UPDATE_TEAM_INFO, &TeamApplyListPage::RefreshApplyList);
  // The events only tell of later changes, so what is already known is drawn now.
  RefreshApplyList();
  checkMark = GameSettings().teamApplyVibration;
}

void TeamApplyListPage::RefreshApplyList() {
  const auto& team = Data<TeamData>().CurrentTeam();
  if (!team) return;
  scroll.Show(team->applies, [](HeroHeadEx& row, const auto& applicant) { row.SetData(applicant); });
  emptyTip.SetActive(team->applies.empty());
  clearBtn.SetActive(!team->applies.empty());
  // The red point goes out when nobody is left to answer, not when the page is merely opened.
  if (team->applies.empty()) ShowRedPoint(msg::RedPointType::APPLY_TEAM, false);
}

void TeamApplyListPage::OnBtnClearApplyList() { TeamMsg::CSClearTeamApplys(); }

void TeamApplyListPage::OnVibrationValueChanged(bool isOn) {
  // exchange returns the old value, so the settings are saved only on a real change: true over
  // true writes nothing.
  if (std::exchange(GameSettings().teamApplyVibration, isOn) != isOn) GameSettingData::SaveToLocal();
}
