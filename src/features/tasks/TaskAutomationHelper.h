#pragma once
#include "base/Log.h"

// Questions about the task that is being done by itself.
struct TaskAutomationHelper {
  static bool CheckEnableAutoModeInFight() {
    NOT_BUILT("tasks that are done by themselves");
    return false;
  }
};
