/*
 * Fills the panel with an errand and shows it, replacing all that the last one left there.
 */
#include "features/tasks/pages/board/SingleTaskDetial.h"

#include "features/tasks/pages/BigInitial.h"
#include "features/tasks/pages/board/DailyTaskWords.h"
#include "features/tasks/TaskOrder.h"

static Class<SingleTaskDetial> singleTaskDetialEntry{"SingleTaskDetial"};

void SingleTaskDetial::OpenTaskInfo(const msg::DailyTaskInfo& info) {
  node.SetActive(true);
  taskIcon = info.icon;
  taskName = BigInitial(info.taskName);
  taskLevelRequire = DailyTaskWords::Level(info);
  taskTarget = DailyTaskWords::Target(info);
  // The type is fixed and not read from the errand, so a team errand would be styled as a personal
  // one here.
  taskStyle = CommonMethod::GetActivityType(msg::TaskType::DAILY_TASK_PERSON);
  taskDesc = info.taskDesc;
  taskRoot = info.rewards;
}
