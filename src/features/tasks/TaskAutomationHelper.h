#pragma once

// Questions about the task that is being done by itself.
struct TaskAutomationHelper {
  static bool CanAutoSelectDialogOption(int taskId, int taskTargetId);  // in the dialog of the goal's NPC
  static bool CanAutoEnterTaskFight(int taskId, int taskTargetId);
  static bool CheckEnableAutoModeInFight();
};
