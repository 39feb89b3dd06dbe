#include "framework/time/TimeManager.h"

#include "base/Log.h"
#include "base/The.h"
#include "framework/time/TimeTrigger.h"

TimeManager& TimeManager::Instance() { return The<TimeManager>(); }

void TimeManager::AddTrigger(TimeTrigger& timeTrigger) {
  if (timeTrigger.IsRunting() && std::ranges::find(timeTriggers, Handle(timeTrigger)) == timeTriggers.end()) {
    timeTriggers.push_back(timeTrigger);
  }
}

void TimeManager::RemoveTrigger(TimeTrigger& timeTrigger) { std::erase(timeTriggers, &timeTrigger); }

void TimeManager::Update(float deltaTime) {
  for (size_t i = 0; i < timeTriggers.size(); ++i) {  // one that a handler starts is stepped too
    TimeTrigger* trigger = timeTriggers[i];
    if (trigger && trigger->Tick(deltaTime)) Guarded("a time trigger", [=] { trigger->CallHandler(); });
  }
  std::erase_if(timeTriggers, [](const auto& trigger) { return !trigger || !trigger->IsRunting(); });
}
