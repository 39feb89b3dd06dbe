#pragma once
#include "data/LoginData.h"
#include "protocol/Ref.h"

class TaskLocal;

namespace msg {
struct ItemBase;
struct TaskInfo;
}

// Asks the server for whatever is to happen to a task, and takes in what it says of them:
//   if (TaskManager::Instance().AcceptTask(taskId)) ...
// A request is false, and nothing is sent, where the task does not allow it. What is asked for and what is told waits
// its turn in the TaskActionManager, and waits altogether while no scene allows tasks.
class TaskManager : public LoginData {
 public:
  static TaskManager& Instance() { return Data<TaskManager>(); }
  void Listen() override;
  void Reset() override;

  using TaskInfos = std::vector<msg::Ref<msg::TaskInfo>>;
  using Rewards = std::vector<msg::Ref<msg::ItemBase>>;

  bool AcceptTask(int taskId);
  bool HandOverTask(int taskId);
  bool FailTask(int taskId);  // of those whose time is over
  bool GiveUpTask(int taskId);
  bool FinishTaskTarget(int taskId, int targetId);
  bool SetTaskTargetProgress(int taskId, int targetId, int progress);  // the server is not told

  void RefreshAllTaskData();
  void RefreshTaskList();
  void RefreshChapterInfo();
  void UpdateTaskInfo(TaskInfos taskInfo, Rewards reward = {});  // that came in a feature's own message

  void PauseProcessing() { SetPaused(true); }
  void ResumeProcessing() { SetPaused(false); }
  bool Paused() const;

 private:
  struct Operation;
  bool Perform(const Operation& operation, int taskId);
  void SetPaused(bool paused);
  void ProcessTaskListUpdate(TaskInfos taskList, const Rewards& rewardList, bool forceUpdate);
  void TellOfChanges(bool forceUpdate);
};
