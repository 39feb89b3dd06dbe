#include "framework/time/TimerManager.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "framework/time/TimeMonoHandler.h"
#include "framework/time/TimerClock.h"

TimerManager::TimerManager() { Init(); }

int TimerManager::Create(int interval, Handler handler, Kind kind) {
  timers[index] = {.handler = std::move(handler), .kind = kind, .interval = std::max(interval, 100)};
  return index++;
}

int TimerManager::CreateAndStart(int interval, Handler handler, Kind kind) {
  const int id = Create(interval, std::move(handler), kind);
  Start(id);
  return id;
}

TimerManager::TTimerData* TimerManager::Find(int id) {
  const auto found = timers.find(id);
  return found == timers.end() || found->second.removed ? nullptr : &found->second;
}

void TimerManager::Start(int id) {
  if (TTimerData* timer = Find(id)) {
    timer->duration = 0;
    timer->enabled = true;
  }
}

void TimerManager::Stop(int id) {
  if (TTimerData* timer = Find(id)) timer->enabled = false;
}

void TimerManager::Remove(int id) {
  TTimerData* timer = Find(id);
  if (!timer) return;
  if (!timer->active) {
    timers.erase(id);
    return;
  }
  timer->enabled = false;
  timer->removed = true;
}

bool TimerManager::IsRunning(int id) const {
  const TTimerData* timer = Find(id);
  return timer && timer->enabled;
}

int64_t TimerManager::GetTimePassed(int id) const {
  const TTimerData* timer = Find(id);
  return timer ? timer->elapse : 0;
}

std::string TimerManager::GetUserData(int id) const {
  const TTimerData* timer = Find(id);
  return timer ? timer->userData : "";
}

void TimerManager::SetUserData(int id, std::string data) {
  if (TTimerData* timer = Find(id)) timer->userData = std::move(data);
}

void TimerManager::Init() { TimeMonoHandler::Attach(); }

void TimerManager::Shutdown() {
  timers.clear();
  index = 1;
  ++shutdowns;
}

void TimerManager::Update() {
  const int before = shutdowns;
  Step(false, TimerClock::GetInstance().SysDeltaTimeMiliSec());
  if (shutdowns == before) Step(true, static_cast<int64_t>(TheClock().delta * 1000));
  std::erase_if(timers, [](const auto& entry) { return entry.second.removed; });
  for (auto& [id, timer] : timers) timer.active = true;
}

void TimerManager::Step(bool enjinTime, int64_t delta) {
  const int before = shutdowns;
  // By number, since a handler may make and remove timers, or shut all down.
  for (auto next = timers.begin(); next != timers.end();) {
    const int id = next->first;
    TTimerData& timer = next->second;
    if (timer.active && timer.enabled && timer.kind.useEnjinTime == enjinTime) {
      timer.duration += delta;
      timer.elapse += delta;
      if (timer.duration >= timer.interval) Fire(id, timer);
      if (shutdowns != before) return;
    }
    next = timers.upper_bound(id);
  }
}

void TimerManager::Fire(int id, TTimerData& timer) {
  // First of all, so that one that throws neither fires in every frame nor holds up the others.
  timer.duration = 0;
  timer.enabled = timer.kind.needLoop && timer.handler;
  const auto handler = timer.handler;
  const auto userData = timer.userData;
  const int before = shutdowns;
  Guarded("a timer", [&] { handler(userData); });
  if (shutdowns != before) return;
  const bool gone = handler && !handler.IsAlive();
  if (gone || (!timer.enabled && timer.kind.autoDestruct)) Remove(id);
}

Date TimerManager::GetCurrServerTime(int64_t seconds) {
  return Date::FromUnix((seconds + TheClock().ZoneOffset()) * 1000);
}
