#pragma once
#include <optional>

#include "data/scenes/TaskAutoCompletionRule.h"

// A team task that is taken up again once the teleport to it is over.
struct TaskTeamHintTeleportPreserveData {
  int PreserveTaskId = -1, PreserveTargetId = -1;
  std::optional<TaskAutoCompletionRule> PreserveRule{};
  bool PreIsChangeSceneResumeTask = false;

  void PreserveTaskData(int taskId, int targetId, std::optional<TaskAutoCompletionRule> rule,
                        bool isChangeSceneResumeTask) {
    *this = {taskId, targetId, rule, isChangeSceneResumeTask};
  }
  void SetPreIsChangeSceneResumeTask(bool value) { PreIsChangeSceneResumeTask = value; }
  void Clear() { *this = {}; }
};
