#pragma once
#include <optional>

#include "data/scenes/AutoPathRule.h"

// A team task that is taken up again once the teleport to it is over.
struct TaskTeamHintTeleportPreserveData {
  int PreserveTaskId = -1, PreserveTargetId = -1;
  std::optional<AutoPathRule> PreserveRule{};
  bool PreIsChangeSceneResumeTask = false;

  void PreserveTaskData(int taskId, int targetId, std::optional<AutoPathRule> rule, bool isChangeSceneResumeTask) {
    *this = {taskId, targetId, rule, isChangeSceneResumeTask};
  }
  void SetPreIsChangeSceneResumeTask(bool value) { PreIsChangeSceneResumeTask = value; }
  void Clear() { *this = {}; }
};
