#pragma once
#include "data/LoginData.h"
#include "data/scenes/TaskAutoCompletionRule.h"
#include "features/tasks/records/TaskLocal.h"

enum class TaskAutoCompletionState {
  Idle,
  AcceptTask,
  FinishTaskTarget = 3,
  HandOverTask,
  WaitForLoopTask,
  WaitForUnionTask
};

// Does a task for the player: sends them to whoever gives it, to each of its goals and to whoever takes it, and on to
// the next one where its rule says so. It only sets the player on the way, and watches what the server makes of it.
class TaskAutomationManager : public LoginData {
 public:
  static TaskAutomationManager& Instance() { return Data<TaskAutomationManager>(); }
  using Rule = TaskAutoCompletionRule;
  using enum TaskAutoCompletionState;

  // -1 while there is none.
  int AutoCompleteTaskId = -1, AutoCompleteTargetId = -1, AutoCompleteTaskLoopId = -1;
  std::optional<Rule> AutoCompletionRule;
  TaskAutoCompletionState AutoCompletionState = TaskAutoCompletionState::Idle;

  // Also goes on with one that has been begun. False, and it ends, where nothing is to be done by itself.
  bool AutoCompleteTask(int taskId, int targetId = -1, const Rule& rule = Rule::DefaultRule);
  static void ClearAutoCompleteTask();
  void PauseTaskAutoCompletion() { isPaused = true; }  // nobody sets out until the next visit to a scene
  void ResumeTaskAutoCompletion();                     // its step is done anew
  void Reset() override;

  void Update();  // each frame

 private:
  struct Step {
    TaskAutoCompletionState state;
    int targetId = -1;
  };
  static std::optional<Step> NextStep(const TaskLocal& task, int targetId, const Rule& rule);
  void Enter(TaskAutoCompletionState state);
  void GoOn();                     // the step is over
  bool SetsOut(int progress = 0);  // once a step, and again whenever its goal has come nearer to its end

  // What is done in each state, every frame.
  void WaitUntilPast(TaskState state, void (*setOut)(int taskId));
  void WorkOnTarget();
  void SeekLoopTask();
  void SeekUnionTask();
  void ResumeTeamTask() const;

  bool isPaused = false;
  std::optional<int> progressAtStart;  // when the player last set out for this step
};
