#pragma once
#include "base/Log.h"

// Does the player's tasks by itself.
struct TaskAutomationManager {
  static void ClearAutoCompleteTask() { NOT_BUILT("tasks that are done by themselves"); }
};
