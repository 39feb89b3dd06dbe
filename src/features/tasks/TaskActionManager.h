#pragma once
#include "framework/actions/ActionQueue.h"
#include "framework/actions/SimpleQueueAction.h"
#include "framework/core/Singleton_Plano.h"

// What happens to tasks, one step a frame and in strict order: the server's lists, requests, plots and what strategies
// do. Everything waits while it is disabled.
class TaskActionManager : public Singleton_Plano<TaskActionManager> {
 public:
  TaskActionManager() {
    queue.enabled = false;
    queue.processInterval = -1;  // also while the game's clock stands still
  }

  void EnqueueTaskAction(Callback<void()> action, bool cutIn = false) {
    EnqueueTaskAction(std::make_shared<SimpleQueueAction>(std::move(action)), cutIn);
  }
  template <std::derived_from<IQueueAction> T>
  void EnqueueTaskAction(std::shared_ptr<T> action, bool cutIn = false) {
    queue.EnqueueAction(std::move(action), cutIn);
  }
  void SetEnabled(bool value) { queue.enabled = value; }
  bool Enabled() const { return queue.enabled; }
  void DoReset();
  void Step() { queue.Step(); }  // at the end of each frame

 private:
  ActionQueue queue;
};
