#pragma once
#include "protocol/Enumerations.h"

using msg::TaskState;

// What CommonEvent::ON_TASK_STATE_CHANGED carries.
struct TaskEventArgs_TASK_STATE_CHANGED {
  int taskId = 0;
  TaskState taskState = TaskState::TASK_CANSEE;
};
