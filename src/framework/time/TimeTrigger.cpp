#include "framework/time/TimeTrigger.h"

#include "framework/time/TimeManager.h"

void TimeTrigger::Start() {
  running = true;
  TimeManager::Instance().AddTrigger(*this);
}

void TimeTrigger::RemoveThis() { TimeManager::Instance().RemoveTrigger(*this); }

bool TimeTrigger::Tick(float delta) {
  if (!IsRunting()) return false;
  passedTime += delta;
  if (passedTime < duration) return false;
  TimeOver();
  return true;
}

void TimeTrigger::TimeOver() {
  if (isLoop) {
    passedTime -= duration;
  } else {
    Reset();
  }
}

void TimeTrigger::CallHandler() const {
  const auto call = handler;  // which may end this trigger and its owner
  const auto with = args;
  call(with);
}
