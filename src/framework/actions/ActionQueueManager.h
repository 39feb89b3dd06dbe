#pragma once
#include "framework/actions/ActionQueue.h"
#include "framework/core/Singleton_Enjin.h"

// Queues that callers share; any other number is one too.
namespace ActionQueueId {
enum : int {
  ACTION_QUEUE_DEFAULT = 0,  // short delayed callbacks
  ACTION_QUEUE_SYSTEM_MESSAGE = 1,
  ACTION_QUEUE_SYSTEM_UI_MASK = 2,
  ACTION_QUEUE_UI_EFFECT = 100,
  ACTION_QUEUE_UI_EFFECT_POWERUP,
  ACTION_QUEUE_UI_EFFECT_CHARACTOR_JOINORLEAVE,
  ACTION_QUEUE_UI_EFFECT_FIELD_BOTBATTLERESULT,
  ACTION_QUEUE_UI_EFFECT_FIELD_COLLECTRESULT,
  ACTION_QUEUE_UI_EFFECT_TASK_COMPLETE,
  ACTION_QUEUE_UI_EFFECT_PLAYER_LEVELUP,
  ACTION_QUEUE_UI_EFFECT_DAILY_TASK_PERSON_OPEN,
  ACTION_QUEUE_UI_EFFECT_CHARACTOR_STAR,
  ACTION_QUEUE_UI_EFFECT_CHARACTOR_SECTION,
  ACTION_QUEUE_UI_EFFECT_CLOUD,
  ACTION_QUEUE_UI_EFFECT_BLACK_FADE_OUT,
  ACTION_QUEUE_UI_EFFECT_WEIGHT_ONE = 150,
  ACTION_QUEUE_PLOT_DEFAULT = 200,
  ACTION_QUEUE_DIALOG_DEFAULT = 300,
  ACTION_QUEUE_DIALOG_ACTION = 301,
  ACTION_QUEUE_DISCUSS_FIGHT_REQUEST = 400,
  ACTION_QUEUE_SPRING_PLOT = 500
};
}

// What must happen one after another: system messages, fades, dialogs, plot sequences.
//   ActionQueueManager::Instance().EnqueueAction(ShowLevelUp(), ActionQueueId::ACTION_QUEUE_UI_EFFECT_PLAYER_LEVELUP);
class ActionQueueManager : public Singleton_Enjin<ActionQueueManager> {
 public:
  using Action = ActionQueue::Action;

  // One that cuts in runs right after the current action.
  template <std::derived_from<IQueueAction> T>
  void EnqueueAction(std::shared_ptr<T> action, int queueId = ActionQueueId::ACTION_QUEUE_DEFAULT, bool cutIn = false) {
    if (action) GetOrAdd(queueId).EnqueueAction(std::move(action), cutIn);
  }
  void EnqueueAction(Routine routine, int queueId = ActionQueueId::ACTION_QUEUE_DEFAULT, bool cutIn = false);
  void EnqueueAction(Callback<void()> action, int queueId = ActionQueueId::ACTION_QUEUE_DEFAULT, bool cutIn = false,
                     Callback<bool()> isBusy = {});

  void SetQueueActive(int queueId, bool active);  // an inactive one keeps its actions
  bool IsQueueActive(int queueId) const;
  void SetQueueInterval(int queueId, float interval);
  void SetQueueMaxActionsPerTick(int queueId, int maxActionPerTick);

  int GetActionCount(int queueId) const;
  Action GetCurrentAction(int queueId) const;
  Action GetAction(int queueId, int index) const;  // 0 is the current one, if there is one
  bool RemoveAction(int queueId, int index);
  void ClearQueue(int queueId, bool clearCurrent);
  void ClearAllQueuedActions(bool clearCurrent);
  void RemoveQueue(int queueId);  // with its settings
  void ClearAllQueues();

  void OnLateFrame() override;
  void OnDestroy() override { ClearAllQueues(); }

 private:
  using Queue = std::shared_ptr<ActionQueue>;  // held while it runs, since its actions may remove it
  std::map<int, Queue> queues;

  ActionQueue& GetOrAdd(int queueId);
  Queue Find(int queueId) const;
};

namespace ActionQueueHelper {
Routine DelayCoroutine(Callback<void()> action, float delayInSeconds);  // of the game's clock
Routine DelayCoroutine(Callback<void()> action, int delayInFrames);
}
