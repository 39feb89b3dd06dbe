/*
 * Shows the team errands in the order of the list, with the number taken out of the total, such as
 * 1/3.
 */
#include "features/tasks/pages/board/TeamTaskPanel.h"

#include "tables/TableTextBlo.h"

static Class<TeamTaskPanel> teamTaskPanelEntry{"TeamTaskPanel"};

void TeamTaskPanel::Show(const msg::SCGetDailyTaskList& list) {
  task.Show(list.teamTaskList, [](TeamTaskItem& item, const auto& each) { item.SetData(each); });
  recommendText = T("Activity_DailyTask_TeamFinish", fmt::format("{}/{}", list.teamTaskGetNum, list.totalTeamGetNum));
}
