#pragma once
#include "base/Handle.h"

class TimeTrigger;

// Steps all started triggers with the game's time.
class TimeManager {
 public:
  static TimeManager& Instance();

  void AddTrigger(TimeTrigger& timeTrigger);
  void RemoveTrigger(TimeTrigger& timeTrigger);
  void Update(float deltaTime);
  void Clear() { timeTriggers.clear(); }

 private:
  std::vector<Handle<TimeTrigger>> timeTriggers;
};
