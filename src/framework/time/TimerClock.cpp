#include "framework/time/TimerClock.h"

#include "base/Clock.h"
#include "base/The.h"

TimerClock& TimerClock::GetInstance() { return The<TimerClock>(); }

void TimerClock::StartSysTime() {
  localSysTime = frameTime = TheClock().UnixMilliseconds();
  lastFrameTime = frameTime - 30;
}

void TimerClock::Update() {
  const int64_t now = TheClock().UnixMilliseconds();
  lastFrameTime = frameTime;
  frameTime += (now - localSysTime) * planoTimeScale;
  localSysTime = now;
}

float TimerClock::GetSysBalanceTimeScale() const { return static_cast<float>(planoTimeScale) / TheClock().scale; }
