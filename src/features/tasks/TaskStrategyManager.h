#pragma once

// What the client does around the steps of tasks: whom the player is sent to, which plot plays, which page opens. Each
// call takes its turn in the TaskActionManager.
struct TaskStrategyManager {
  static void PerformAcceptTaskAction(int taskId);  // goes to whoever gives it
  static void PerformTaskBeforeAcceptedAction(int taskId);
  static void PerformTaskAcceptedAction(int taskId);
  static void PerformHandOverTaskAction(int taskId);  // goes to whoever takes it
  static void PerformTaskBeforeHandedOverAction(int taskId);
  static void PerformTaskHandedOverAction(int taskId);

  static void PerformFinishTaskTargetAction(int taskId, int targetId);  // does something towards its end
  static void PerformTaskTargetBeforeFinishedAction(int taskId, int targetId);
  static void PerformTaskTargetFinishedAction(int taskId, int targetId);
  static void PerformTaskTargetCustomDialogAction(int taskId, int targetId);  // chosen in the dialog of its NPC
};
