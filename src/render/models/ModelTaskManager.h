#pragma once
#include <memory>
#include <vector>

// A change of a model's look that takes time. Whoever started it may keep it, to end it early.
class _IModelTask {
 public:
  virtual ~_IModelTask() = default;
  virtual void Start() = 0;
  virtual void Tick() = 0;
  virtual void End() = 0;
  virtual bool IsComplete() const = 0;
};

using ModelTask = std::shared_ptr<_IModelTask>;
using ModelTasks = std::vector<ModelTask>;

// Runs tasks in the order of their start, so of two that set the same thing the later one wins.
class _ModelTaskManager {
 public:
  void DoTask(const ModelTask& task);  // none is passed over
  void StopTask(const ModelTask& task);
  void StopAll();
  void Tick();
  bool IsBusy() const { return !taskList.empty(); }

 private:
  void Remove(const ModelTask& task);

  ModelTasks taskList;
  ModelTasks completeTaskList;  // they leave at the start of the next tick
};
