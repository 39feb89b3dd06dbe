#pragma once
#include "features/tasks/TaskData.h"

// The tasks of the open sea that the player can take, does, or can hand in.
inline TaskData::Tasks KraTasks() {
  using enum msg::TaskState;
  return All(TaskData::Instance().GetTasksByType(TaskType::KRA_TASK), [](const TaskLocal& task) {
    return task.taskState == TASK_ACCEPTABLE || task.taskState == TASK_DOING || task.taskState == TASK_OK;
  });
}
