/*
 * Keeps action queues under numbers and steps them once in each late frame. Enqueuing and the
 * setters create a missing queue, while the readers and removers go through Find and treat it as
 * empty. Since an action may remove the very queue that runs it, the work is done on shared copies
 * that keep the queue alive until the call returns.
 */
#include "framework/actions/ActionQueueManager.h"

#include "framework/actions/SimpleQueueAction.h"

void SimpleCoroutineQueueAction::Start() {
  // The routine is moved out, so an action can be started just once.
  running = ActionQueueManager::Instance().Run(std::move(routine));
  isStarted = true;
}

void SimpleCoroutineQueueAction::Abort() {
  running.Stop();
  isStarted = true;
}

ActionQueue& ActionQueueManager::GetOrAdd(int queueId) {
  Queue& queue = queues[queueId];
  if (!queue) queue = std::make_shared<ActionQueue>();
  return *queue;
}

ActionQueueManager::Queue ActionQueueManager::Find(int queueId) const {
  const auto found = queues.find(queueId);
  // Looks up without adding, so asking about an unknown number leaves the map unchanged.
  return found == queues.end() ? nullptr : found->second;
}

void ActionQueueManager::EnqueueAction(Routine routine, int queueId, bool cutIn) {
  EnqueueAction(std::make_shared<SimpleCoroutineQueueAction>(std::move(routine)), queueId, cutIn);
}

void ActionQueueManager::EnqueueAction(Callback<void()> action, int queueId, bool cutIn, Callback<bool()> isBusy) {
  // An empty callback is dropped here, before a queue is created for it.
  if (action) EnqueueAction(std::make_shared<SimpleQueueAction>(std::move(action), std::move(isBusy)), queueId, cutIn);
}

// Settings can be made before the first action, as the queue comes into being here and keeps them.
void ActionQueueManager::SetQueueActive(int queueId, bool active) { GetOrAdd(queueId).enabled = active; }
void ActionQueueManager::SetQueueInterval(int queueId, float interval) { GetOrAdd(queueId).processInterval = interval; }
void ActionQueueManager::SetQueueMaxActionsPerTick(int queueId, int maxActionPerTick) {
  GetOrAdd(queueId).maxActionsPerTick = maxActionPerTick;
}

bool ActionQueueManager::IsQueueActive(int queueId) const {
  const Queue queue = Find(queueId);
  // A missing queue counts as inactive, although one newly created starts out enabled.
  return queue && queue->enabled;
}
int ActionQueueManager::GetActionCount(int queueId) const {
  const Queue queue = Find(queueId);
  return queue ? queue->ActionCount() : 0;
}
ActionQueueManager::Action ActionQueueManager::GetCurrentAction(int queueId) const {
  const Queue queue = Find(queueId);
  return queue ? queue->CurrentAction() : nullptr;
}
ActionQueueManager::Action ActionQueueManager::GetAction(int queueId, int index) const {
  const Queue queue = Find(queueId);
  return queue ? queue->GetAction(index) : nullptr;
}

bool ActionQueueManager::RemoveAction(int queueId, int index) {
  const Queue queue = Find(queueId);
  return queue && queue->RemoveAction(index);
}
void ActionQueueManager::ClearQueue(int queueId, bool clearCurrent) {
  if (const Queue queue = Find(queueId)) queue->Clear(clearCurrent);
}
void ActionQueueManager::ClearAllQueuedActions(bool clearCurrent) {
  // Goes through a copy of the map, because ending an action may add or remove queues and upset
  // the loop.
  for (const auto& [id, queue] : std::map(queues)) queue->Clear(clearCurrent);
}
void ActionQueueManager::RemoveQueue(int queueId) {
  const Queue queue = Find(queueId);
  // Erased before it is cleared: an action enqueued under this number during the clearing goes
  // into a new queue instead of the dying one.
  queues.erase(queueId);
  if (queue) queue->Clear(true);
}
void ActionQueueManager::ClearAllQueues() {
  // The map is emptied first for the same reason, so queues created meanwhile stay.
  for (const auto& [id, queue] : std::exchange(queues, {})) queue->Clear(true);
}

void ActionQueueManager::OnLateFrame() {
  // A queue removed by an earlier one in this loop is still stepped from the copy, but it has been
  // cleared and does nothing.
  for (const auto& [id, queue] : std::map(queues)) queue->Step();
}

// The type of the delay picks the overload: 2.0f waits two seconds, 2 waits two frames. The action
// is taken by value, as the coroutine resumes after the caller has gone on.
Routine ActionQueueHelper::DelayCoroutine(Callback<void()> action, float delayInSeconds) {
  co_await Seconds(delayInSeconds);
  action();
}

Routine ActionQueueHelper::DelayCoroutine(Callback<void()> action, int delayInFrames) {
  co_await Frames(delayInFrames);
  action();
}
