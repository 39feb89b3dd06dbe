#include "framework/time/TimerUtils.h"

#include "framework/time/ServerTimerTool.h"

namespace TimerUtils {
Timer::Timer() : id(ServerTimerTool::ClientJavaTime() * TimeSpan::PerMillisecond) {}

void TimerController::RestartTimer(float value) {
  seconds = 0;
  duration = value;
}

void TimerController::ConsumeTime(float costTime) {
  if (seconds >= duration) return;
  seconds += costTime;
  if (seconds < duration) return;
  seconds = duration;
  whenTimeOut();
}

void ClockerController::ConsumeTime(float costTime) {
  if (pauseClocker) return;
  clockerUpdateTime += costTime;
  if (clockerUpdateTime < updatePerSeconds) return;
  seconds += clockerUpdateTime;
  intervalAction(std::exchange(clockerUpdateTime, 0));
}

void TimerCollection::ConsumeTime(float costTime) {
  for (auto place = timers.begin(); place != timers.end();) (*place++)->ConsumeTime(costTime);
}
}
