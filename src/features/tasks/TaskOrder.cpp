/*
 * Decides the order in which tasks are listed, and maps task types to tabs and labels and daily
 * grades to player levels. SortTaskList sorts through TaskListCompFunc, which ranks differing
 * types by PriorityOf and tasks of one type by urgency. The other functions are plain lookups that
 * keep no state.
 */
#include "features/tasks/TaskOrder.h"

#include "features/tasks/TaskData.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"

using enum msg::TaskType;

static int PriorityOf(int taskType) {
  static constexpr int order[] = {MAIN_LINE, DAILY_TASK_PERSON, LOOPONE,         LOOPTWO,  LOOPTHREE,
                                  LOOPFOUR,  LOOPFIVE,          DAILY_TASK_TEAM, TEAMONE,  TEAMTWO,
                                  TEAMTHREE, TEAMFOUR,          TEAMFIVE,        SIDE_LINE};
  constexpr int unlisted = 9999;
  const int* found = std::ranges::find(order, taskType);
  return found == std::end(order) ? unlisted : static_cast<int>(found - order);
}

int CommonMethod::TaskListCompFunc(const TaskLocal& a, const TaskLocal& b) {
  // MAIN_LINE ranks 0 and SIDE_LINE 13, so main against side gives -13 and main comes first. Two
  // different unlisted types both rank 9999 and give 0.
  if (a.taskType != b.taskType) return PriorityOf(a.taskType) - PriorityOf(b.taskType);
  const auto urgency = [](const TaskLocal& task) {
    return std::tuple(task.hasTimeLimitedTaskTarget, task.taskState, task.taskAcceptTime);
  };
  // The larger tuple comes first: if only b has a time limit, urgency(a) is the smaller and the
  // result is 1. The state decides only between equal limits, the accept time only between equal
  // states, later first.
  return (urgency(a) < urgency(b)) - (urgency(b) < urgency(a));
}

void CommonMethod::SortTaskList(std::vector<TaskLocal*>& tasks) {
  // Stable, so tasks that tie in everything keep the order they came in.
  std::ranges::stable_sort(tasks, [](const TaskLocal* a, const TaskLocal* b) {
    const int order = TaskListCompFunc(*a, *b);
    // Types without a priority tie with each other, yet each has an order within itself: keep each together.
    return order != 0 ? order < 0 : a->taskType < b->taskType;
  });
}

UITaskTabType CommonMethod::GetTaskTabType(int taskType) {
  switch (taskType) {
    case MAIN_LINE: return UITaskTabType::MainTask;
    case SIDE_LINE: return UITaskTabType::SideTask;
    case LOOPONE:
    case DAILY_TASK_PERSON: return UITaskTabType::DailyPersonTask;
    case TEAMONE:
    case DAILY_TASK_TEAM: return UITaskTabType::DailyTeamTask;
    default: return UITaskTabType::None;
  }
}

std::string CommonMethod::GetActivityType(int taskType) {
  if (taskType == DAILY_TASK_TEAM) return T("Task_Team");
  return taskType == DAILY_TASK_PERSON ? T("Task_Solo") : "";
}

int CommonMethod::GetActivityRequreLv(int dailyTaskLevel) {
  const int levels[] = {TableConfig::DailyTask_S_Level, TableConfig::DailyTask_A_Level, TableConfig::DailyTask_B_Level,
                        TableConfig::DailyTask_C_Level, TableConfig::DailyTask_D_Level};
  // Relies on the grades following S without gaps in the order of the array: S + 2 reads
  // DailyTask_B_Level. A grade outside S to S + 4 gives 0.
  const int place = dailyTaskLevel - msg::DailyTaskLevel::S;
  return place >= 0 && place < std::ssize(levels) ? levels[place] : 0;
}
