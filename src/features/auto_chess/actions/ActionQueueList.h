#pragma once
#include <deque>
#include <optional>

#include "features/auto_chess/actions/ActionObject.h"

// Actions that wait for a moment of the round, and then run one after the other.
class ActionQueueList {
 public:
  void EnqueueAction(ActionObject newAction) { actionQueueList.push_back(std::move(newAction)); }

  // Puts what waits in order; what comes later is last. An empty queue does not start.
  void ActionQueueStart(std::function<void()> forceStop = {});
  void ActionQueueStop();  // drops what waits. An action whose turn has come goes on with the next start
  void Tick(float deltaTime);
  void Relase();
  bool Runing() const { return _Run; }

 private:
  std::deque<ActionObject> actionQueueList;
  std::function<void()> onForceStop;
  std::optional<ActionObject> _currendAction;
  bool _Run = false;
};
