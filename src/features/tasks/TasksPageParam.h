/*
 * Carries the choice between a personal and a team tab, personal by default.
 */
#pragma once

enum class TasksPageTabType { DailyTaskPerson, DailyTaskTeam };

struct TasksPageParam {
  TasksPageTabType tabType = TasksPageTabType::DailyTaskPerson;
};
