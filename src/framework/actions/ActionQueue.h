#pragma once
#include <deque>
#include <memory>

#include "framework/actions/IQueueAction.h"

// Runs actions strictly one after another. An action may clear or remove the queue that runs it.
class ActionQueue {
 public:
  using Action = std::shared_ptr<IQueueAction>;

  void EnqueueAction(Action action, bool cutIn);
  int ActionCount() const { return static_cast<int>(waiting.size()) + (current.action ? 1 : 0); }
  const Action& CurrentAction() const { return current.action; }

  // Place 0 is the current action, if there is one.
  Action GetAction(int index) const;
  bool RemoveAction(int index);
  void Clear(bool clearCurrent);

  void Step();

  bool enabled = true;
  int maxActionsPerTick = 1;
  float processInterval = 0;  // seconds of the game's clock between two steps

 private:
  enum class State { NotInited, Inited, Running, Finished };
  struct Entry {
    Action action{};
    State state = State::NotInited;
  };
  Entry current;
  std::deque<Action> waiting;
  double lastTickTime = 0;

  void Drive();
  bool IsCurrent(const Action& action) const { return current.action == action; }
};
