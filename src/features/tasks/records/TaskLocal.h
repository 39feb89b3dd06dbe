#pragma once
#include "base/OrderedMap.h"
#include "features/tasks/records/TaskAcceptHandOverInfo.h"
#include "features/tasks/records/TaskTargetLocal.h"

namespace msg {
struct ItemBase;
struct TaskInfo;
}

using msg::TaskState;
using msg::TaskType;

enum class TaskGiveUpType : int { Invalid = -65536, CantGiveUp = 1, ManualGiveUp };

// One task of the player. It is owned by the TaskData, and goes with a later list of the server: keep its id.
class TaskLocal : public TaskOperation {
 public:
  using Targets = OrderedMap<int, std::shared_ptr<TaskTargetLocal>>;

  msg::Ref<msg::TaskInfo> taskInfo;  // as it was last told
  int taskId = 0;
  TaskType taskType{-65536};
  TaskState taskState{-65536}, prevState{-65536};
  std::optional<TaskAcceptHandOverInfo> taskAcceptInfo, taskHandOverInfo;
  std::vector<TaskGetConditionInfo> taskGetInfos;  // only the first one counts
  TaskGiveUpType taskGiveUpType = TaskGiveUpType::Invalid;
  int64_t taskAcceptTime = -1, taskFailTime = -1, taskCanGetTime = -1;  // of the server
  bool isTimeLimitedTask = false, hasTimeLimitedTaskTarget = false;
  bool shouldRemove = false;  // with the next list
  Targets taskTargets;        // by their ids, in the order in which they came

  const std::string& TaskName() const;
  const std::string& TaskDesc() const;
  const std::vector<msg::Ref<msg::ItemBase>>& Rewards() const;
  TaskAcceptHandOverType AcceptType() const;
  TaskAcceptHandOverType HandOverType() const;

  int LoopId() const;
  bool IsLoopTask() const { return LoopId() > 0; }
  bool IsLoopEntryTask() const;
  int CurrentLoopStep() const;
  int TotalLoopStep() const;

  bool IsActive() const { return taskState == TaskState::TASK_ACCEPTABLE || taskState == TaskState::TASK_DOING; }
  bool IsTimeOut() const;
  bool StateChanged() const { return taskState != stateOnLastUpdate; }  // with the last list of the server
  TaskTargetLocal* GetTaskTargetById(int targetId) const;
  TaskTargetLocal* GetActiveTaskTarget() const;  // the first that is still to be done

  bool CanAcceptTask() const;
  bool CanHandOverTask() const { return taskState == TaskState::TASK_OK; }
  bool CanFailTask() const { return IsTimeOut(); }
  bool CanGiveUpTask() const;
  bool CheckGetCondition() const;
  bool CheckGetTime() const;
  std::string GetCantAcceptDescription() const;  // why the condition does not hold
  std::string GetNotAtCanGetTimeDescription() const;

  // For the store.
  void SetData(msg::Ref<msg::TaskInfo> told);
  void PrepareForDataUpdate();
  TaskIndexes GetIndexes() const;

 private:
  TaskState stateOnLastUpdate{-65536};

  void SetTargets(const std::vector<msg::Ref<msg::TaskTarget>>& goals);
};
