#pragma once
#include "base/Hearing.h"
#include "base/Object.h"
#include "base/Scope.h"
#include "framework/actions/IQueueAction.h"

class TaskLocal;
struct TaskOperation;
struct TaskAcceptHandOverInfo;

// What a choice in an NPC's dialog does to a task. It holds its queue until the server has agreed, and until the plot
// has begun that goes with it.
class TaskQueueActionBase : public IQueueAction, public Object, public Hearing {
 public:
  TaskQueueActionBase(int taskId, int targetId, float timeout) : taskId(taskId), targetId(targetId), timeout(timeout) {}

  bool CanTick() const override { return true; }
  bool IsFinished() const override { return isFinished; }
  bool Success() const { return isSuccess; }
  void Start() override;
  void Tick() override;
  void Abort() override { isFinished = true; }
  void UnInit() override { lasting.End(); }
  Scope& Lasting() { return lasting; }

 protected:
  virtual bool Request() = 0;                                     // false where the task does not allow it
  virtual bool IsDone() const = 0;                                // the server has agreed
  void Expect(const std::optional<TaskAcceptHandOverInfo>& way);  // with its plot
  virtual const TaskOperation* Asked() const;                     // it may be refused
  const TaskLocal* FindTask() const;

  const int taskId, targetId;
  int plotSeqId = 0;       // above 0: that plot has to begin
  bool plotFirst = false;  // and the server answers only then

 private:
  const float timeout;  // seconds; 0 or less: none
  double startTime = 0;
  bool hasPlotBegun = false, isFinished = false, isSuccess = false;
  Scope lasting;
};

class TaskQueueAction_AcceptTask : public TaskQueueActionBase {
 public:
  TaskQueueAction_AcceptTask(int taskId, float timeout) : TaskQueueActionBase(taskId, -1, timeout) {}

 private:
  bool Request() override;
  bool IsDone() const override;
};

class TaskQueueAction_HandOverTask : public TaskQueueActionBase {
 public:
  TaskQueueAction_HandOverTask(int taskId, float timeout) : TaskQueueActionBase(taskId, -1, timeout) {}

 private:
  bool Request() override;
  bool IsDone() const override;
};

class TaskQueueAction_FinishTaskTarget : public TaskQueueActionBase {
 public:
  using TaskQueueActionBase::TaskQueueActionBase;

 private:
  const TaskOperation* Asked() const override;
  bool Request() override;
  bool IsDone() const override;
};

// Plays a plot for a task; nothing else happens to tasks meanwhile.
class TaskPlotSequenceAction : public IQueueAction {
 public:
  TaskPlotSequenceAction(int plotSeqId, float autoSkipTimeout)
      : plotSeqId(plotSeqId), autoSkipTimeout(autoSkipTimeout) {}

  bool CanTick() const override { return true; }
  bool IsFinished() const override { return isFinished; }
  void Start() override;
  void Tick() override;
  void Abort() override { isFinished = true; }

 private:
  const int plotSeqId;
  const float autoSkipTimeout;  // seconds; below 0: never
  std::shared_ptr<bool> hasEnded = std::make_shared<bool>();
  bool isFinished = false;
};
