#pragma once
#include <string>
#include <vector>

struct TaskLocal;

enum class UITaskTabType { None = -65536, MainTask = 0, SideTask, DailyPersonTask, DailyTeamTask, plotTask };

// How tasks are listed and named, the same in every list.
namespace CommonMethod {
void SortTaskList(std::vector<TaskLocal*>& tasks);
int TaskListCompFunc(const TaskLocal& a, const TaskLocal& b);  // negative where `a` comes first
UITaskTabType GetTaskTabType(int taskType);

std::string GetActivityType(int taskType);    // "alone" or "in a team", of daily tasks
int GetActivityRequreLv(int dailyTaskLevel);  // the player's level that it takes
}
