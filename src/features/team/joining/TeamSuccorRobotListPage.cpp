/*
 * Lists robots that the server offers, in a copy that belongs to this page. Opening empties the
 * copy and asks for offers, the reply replaces it whole, and an answered row takes its robot out
 * through an event from HeroHeadEx.
 */
#include "features/team/joining/TeamSuccorRobotListPage.h"

#include "data/player/PlayerData.h"
#include "features/team/Events.h"
#include "features/team/TeamData.h"
#include "features/team/TeamMsg.h"
#include "local_servers/state/Team.h"

static PageClass<TeamSuccorRobotListPage> teamSuccorRobotListPageEntry{"TeamSuccorRobotListPage", SleepingPopUp};

void TeamSuccorRobotListPage::Sample() { Data<TeamData>().UpdateTeam(sample::TeamLedBy(Me().playerId)); }

void TeamSuccorRobotListPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_REQUEST_TASK_SUCCOR_ROBOT, &TeamSuccorRobotListPage::OnRequestTaskSuccorRobot);
  On(CommonEvent::On_REMOVE_SUCCOR_ROBOT, &TeamSuccorRobotListPage::OnRemoveTaskSuccorRobot);
  // Offers from an earlier opening must not show while the new request is under way; until the
  // reply comes, the empty tip stands.
  succorRobotMembers.clear();
  ShowRobots();
  TeamMsg::SendCSRequestTaskSuccorRobot();
}

void TeamSuccorRobotListPage::OnRequestTaskSuccorRobot(const std::vector<msg::Ref<msg::TeamMember>>& offered) {
  succorRobotMembers = offered;
  ShowRobots();
}

void TeamSuccorRobotListPage::OnRemoveTaskSuccorRobot(const msg::Ref<msg::TeamMember>& answered) {
  // The count is 0 if this list did not hold the answered one, and then nothing is drawn again.
  if (std::erase(succorRobotMembers, answered) > 0) ShowRobots();
}

void TeamSuccorRobotListPage::ShowRobots() {
  scroll.Show(succorRobotMembers, [](HeroHeadEx& row, const auto& robot) { row.SetData(robot); });
  emptyTip.SetActive(succorRobotMembers.empty());
}
