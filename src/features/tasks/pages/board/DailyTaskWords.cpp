/*
 * Turns an errand's data into words for its cards, the level by way of GetActivityRequreLv and the
 * goal with a heading before it.
 */
#include "features/tasks/pages/board/DailyTaskWords.h"

#include "features/tasks/TaskOrder.h"
#include "protocol/daily.h"
#include "protocol/task.h"
#include "tables/TableTextBlo.h"

std::string DailyTaskWords::Level(const msg::DailyTaskInfo& task) {
  return T("numberLv", CommonMethod::GetActivityRequreLv(task.taskLevel));
}

std::string DailyTaskWords::Target(const msg::DailyTaskInfo& task) {
  return task.goals.empty() ? "" : T("Task_Target") + task.goals.front()->targetDesc;
}
