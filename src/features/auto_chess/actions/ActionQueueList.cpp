/*
 * Runs the waiting actions one at a time. Tick takes the front action out, counts its delay down
 * on the ticks after that, and calls it when nothing of the delay is left.
 */
#include "features/auto_chess/actions/ActionQueueList.h"

#include <algorithm>
#include <utility>

void ActionQueueList::ActionQueueStart(std::function<void()> forceStop) {
  _Run = !actionQueueList.empty();
  if (!_Run) return;
  std::ranges::stable_sort(actionQueueList, {}, &ActionObject::priority);
  onForceStop = std::move(forceStop);
}

void ActionQueueList::ActionQueueStop() {
  actionQueueList.clear();
  _Run = false;
  // The callback is taken out before it is called, so a stop from inside it does not tell it
  // again.
  if (const auto told = std::exchange(onForceStop, nullptr)) told();
}

void ActionQueueList::Tick(float deltaTime) {
  if (!_Run) return;
  if (_currendAction) {
    // With a delay of 0.5 and ticks of 0.25, an action is taken on the first tick and runs on the
    // third.
    _currendAction->delayTime -= deltaTime;
    if (_currendAction->delayTime > 0) return;
    const auto due = std::exchange(_currendAction, std::nullopt);  // first, as it may stop or start the queue
    if (due->action) due->action();
  } else if (!actionQueueList.empty()) {
    _currendAction = std::move(actionQueueList.front());
    actionQueueList.pop_front();
  } else {
    _Run = false;
    // A queue that runs out by itself drops the callback without calling it.
    onForceStop = nullptr;
  }
}

void ActionQueueList::Relase() {
  actionQueueList.clear();
  _currendAction.reset();
}
