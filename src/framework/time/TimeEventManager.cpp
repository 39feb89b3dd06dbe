#include "framework/time/TimeEventManager.h"

#include "base/Log.h"

using State = TimeEventHandler::State;

void TimeEventManager::Reset(bool stop) {
  pauseList.clear();
  cacheList.clear();
  timeLine = 0;
  paused = stop;
}

void TimeEventManager::Start() {
  eventList.clear();
  Reset(false);
}

void TimeEventManager::Stop() {
  eventList.clear();
  Reset(true);
}

void TimeEventManager::StartDoNotClearEventList() {
  MoveBetweenLists();
  Reset(false);
}

TimeEventManager::Event TimeEventManager::CreateEvent(Callback<void()> handler, double delay) {
  auto event = std::make_shared<TimeEventHandler>();
  event->handler = std::move(handler);
  event->triggerTime = timeLine + delay;
  return cacheList.emplace_back(event);
}

TimeEventManager::Event TimeEventManager::CreateEvent(Callback<void()> handler, double delay, double spaceTime) {
  return CreateEvent(std::move(handler), {}, delay, spaceTime, 0);
}

TimeEventManager::Event TimeEventManager::CreateEvent(Callback<void()> handler, Callback<void()> endHandler,
                                                      double delay, double spaceTime, int count) {
  auto event = CreateEvent(std::move(handler), delay);
  event->endHandler = std::move(endHandler);
  event->spaceTime = spaceTime;
  event->count = count;
  event->repeats = true;
  return event;
}

void TimeEventManager::Pause(const Event& event) const {
  if (!event || event->state == State::Death) return;
  event->state = State::Pause;
  event->remainderTime = event->triggerTime - timeLine;
}

void TimeEventManager::Continue(const Event& event) const {
  if (!event || event->state != State::Pause) return;
  event->state = State::Doing;
  event->triggerTime = timeLine + event->remainderTime;
}

void TimeEventManager::Delete(const Event& event) {
  if (event) event->state = State::Death;
}

double TimeEventManager::GetEventRemainTime(const Event& event) const {
  if (!event || event->state == State::Death) return DMaxValue;
  return event->state == State::Pause ? event->remainderTime : event->triggerTime - timeLine;
}

void TimeEventManager::ChangeEventRemainFactor(const Event& event, double factor) {
  if (!event || event->state == State::Death) return;
  if (event->state == State::Pause) {
    event->remainderTime *= factor;
  } else {
    event->state = State::Create;
    event->triggerTime = timeLine + (event->triggerTime - timeLine) * factor;
  }
  event->spaceTime *= factor;
  needReSort = true;
}

void TimeEventManager::AddEventRemainTime(const Event& event, double time) {
  if (!event || event->state == State::Death) return;
  if (event->state == State::Pause) {
    event->remainderTime += time;
  } else {
    event->state = State::Create;
    event->triggerTime += time;
  }
  if (event->repeats) event->spaceTime += time;
  needReSort = true;
}

void TimeEventManager::OrderUpdate(double deltaTime) {
  if (paused) return;
  timeLine += deltaTime;
  MoveBetweenLists();
  FireDue();
}

void TimeEventManager::Insert(const Event& event) {
  event->state = State::Doing;
  eventList.insert(std::ranges::upper_bound(eventList, event->triggerTime, {}, &TimeEventHandler::triggerTime), event);
}

void TimeEventManager::MoveBetweenLists() {
  for (const Event& event : std::exchange(cacheList, {})) {
    if (event->state == State::Pause) {
      pauseList.push_back(event);
    } else if (event->state != State::Death) {
      Insert(event);
    }
  }
  for (const Event& event : std::exchange(pauseList, {})) {
    if (event->state == State::Pause) {
      pauseList.push_back(event);
    } else if (event->state != State::Death) {
      Insert(event);
    }
  }
  for (const Event& event : std::exchange(eventList, {})) {
    if (event->state == State::Doing) eventList.push_back(event);
    if (event->state == State::Pause) pauseList.push_back(event);
    if (event->state == State::Create) cacheList.push_back(event);
  }
}

void TimeEventManager::FireDue() {
  if (std::exchange(needReSort, false)) std::ranges::stable_sort(eventList, {}, &TimeEventHandler::triggerTime);
  for (size_t i = 0; i < eventList.size(); ++i) {
    const Event event = eventList[i];  // a handler may start the line anew
    if (timeLine < event->triggerTime) {
      if (std::isinf(event->triggerTime)) {
        Log::Error("严重逻辑事件错误事件: timer:{} timeLine:{}", event->triggerTime, timeLine);
        event->triggerTime = timeLine;
      }
      return;
    }
    if (event->state == State::Doing) Fire(*event);
  }
}

void TimeEventManager::Fire(TimeEventHandler& event) {
  const bool isLast = !event.repeats || event.count == 1 || std::isnan(event.triggerTime);
  if (event.count > 0) --event.count;
  event.triggerTime += event.spaceTime;
  event.state = isLast ? State::Death : State::Create;
  event.handler();
  if (isLast) event.endHandler();
}
