/*
 * Keeps one current action and a line of waiting ones, and drives the current one through Init,
 * Start, Tick and UnInit. Actions may change the queue from inside these calls, so entries are
 * taken out before they are ended, and Drive checks after a call that its action is still the
 * current one.
 */
#include "framework/actions/ActionQueue.h"

#include "base/Clock.h"
#include "base/Log.h"

namespace {
void End(IQueueAction& action) {
  if (!action.IsFinished()) action.Abort();
  action.UnInit();
}
}

void ActionQueue::EnqueueAction(Action action, bool cutIn) {
  if (cutIn) {
    // Cutting in does not interrupt the current action, and of two that cut in the later one runs
    // first.
    waiting.push_front(std::move(action));
  } else {
    waiting.push_back(std::move(action));
  }
}

ActionQueue::Action ActionQueue::GetAction(int index) const {
  // The place is lowered only if there is a current action: then 1 means waiting[0], otherwise 0
  // does.
  if (current.action && index-- == 0) return current.action;
  return index >= 0 && index < static_cast<int>(waiting.size()) ? waiting[index] : nullptr;
}

bool ActionQueue::RemoveAction(int index) {
  if (!GetAction(index)) return false;
  if (!current.action) {
    waiting.erase(waiting.begin() + index);
  } else if (index > 0) {
    waiting.erase(waiting.begin() + index - 1);
  } else {
    const Entry removed = std::exchange(current, {});
    if (removed.state == State::Running) removed.action->Abort();
    if (removed.state != State::NotInited) removed.action->UnInit();
  }
  return true;
}

void ActionQueue::Clear(bool clearCurrent) {
  // Emptied first, so whatever an action enqueues while being ended survives.
  const auto dropped = std::exchange(waiting, {});
  if (const Entry running = clearCurrent ? std::exchange(current, {}) : Entry{}; running.action) End(*running.action);
  for (const Action& action : dropped) End(*action);
}

void ActionQueue::Step() {
  const double now = TheClock().time;
  // The comparison is strict: even with interval 0, a second step at the same clock time does
  // nothing.
  if (!enabled || ActionCount() == 0 || !(now - lastTickTime > processInterval)) return;
  lastTickTime = now;
  const auto whole = [this] {
    // Passes are counted, not finished actions: with 3, a running action can tick three times in
    // one step.
    for (int pass = 0; pass < maxActionsPerTick && enabled && ActionCount() > 0; ++pass) Drive();
  };
  // Upon failure the current action is dropped, so it cannot fail again at the next step; the
  // waiting ones remain.
  if (!Guarded("an action queue", whole)) current = {};
}

void ActionQueue::Drive() {
  if (!current.action) {
    current.action = std::move(waiting.front());
    waiting.pop_front();
  }
  const Action action = current.action;  // it may remove itself in any of these calls
  if (current.state == State::NotInited) {
    // Set before Init, so an action that removes itself there still gets its UnInit from
    // RemoveAction.
    current.state = State::Inited;
    action->Init();
  }
  if (IsCurrent(action) && current.state == State::Inited) {
    action->Start();
    if (!IsCurrent(action)) return;
    // An action that cannot tick is finished as soon as it has started.
    current.state = action->IsFinished() || !action->CanTick() ? State::Finished : State::Running;
  }
  if (IsCurrent(action) && current.state == State::Running) {
    action->Tick();
    if (IsCurrent(action) && action->IsFinished()) current.state = State::Finished;
  }
  if (IsCurrent(action) && current.state == State::Finished) {
    // Cleared before UnInit, so a Clear from inside it does not end the same action twice.
    current = {};
    action->UnInit();
  }
}
