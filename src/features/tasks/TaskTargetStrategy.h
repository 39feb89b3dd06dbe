#pragma once
#include "features/tasks/records/TaskTargetLocal.h"

// What the client does for goals of one type. Where there is nothing to do, the operation is none.
struct TaskTargetStrategy {
  using Operation = void (*)(const TaskTargetLocal& target);

  TargetType type;
  Operation finish = nullptr;                              // the next step towards its end
  Operation beforeFinished = nullptr, finished = nullptr;  // around the request
  Operation customDialog = nullptr;                        // chosen in the dialog of its NPC

  static const TaskTargetStrategy* Of(int targetType);
};
