#pragma once
#include <map>

#include "features/auto_chess/actions/ActionQueueList.h"

enum class ActionQueueType {
  AdjustStart,  // the gold of a round, then the shop
  BeginFight,
  EndFight,  // a series of victories
};

// Holds back what the server tells until the board can show it:
//   actionCtr.AddQueueAction(ActionQueueType::EndFight, [=] { ... }, 0.1f, 1);
//   actionCtr.StartActionQueue(ActionQueueType::EndFight);
class ActionQueueCtr {
 public:
  void AddQueueAction(ActionQueueType type, std::function<void()> action, float delayTime, int priority) {
    queueMap[type].EnqueueAction({std::move(action), delayTime, priority});
  }
  void StartActionQueue(ActionQueueType type, std::function<void()> forceEnd = {}) {
    queueMap[type].ActionQueueStart(std::move(forceEnd));
  }
  void ForceEndActionQueue(ActionQueueType type) { queueMap[type].ActionQueueStop(); }
  void Tick();
  void Relase() { queueMap.clear(); }

 private:
  std::map<ActionQueueType, ActionQueueList> queueMap;
};
