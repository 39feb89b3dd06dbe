#pragma once
#include <list>

#include "framework/events/EventManager.h"

// The way back to the login ends all hearing of events. Who outlives a login says so, and hears on:
//   HearAlways(*this, CommonEvent::On_ReconnectNet, &SplitScreenManager::ResetValue);
struct Lifelong {
  std::list<std::function<void()>> listeners;

  static void EndOthers() {
    EventManager::ClearListener();
    for (const auto& hear : The<Lifelong>().listeners) hear();
  }
};

template <class Owner, class Event, class Operation>
void HearAlways(Owner& owner, Event event, Operation operation) {
  const auto hear = [&owner, event, operation] { EventManager::AddEventListener(event, &owner, operation); };
  hear();
  auto& listeners = The<Lifelong>().listeners;
  const auto place = listeners.insert(listeners.end(), hear);
  owner.Lasting().Add([=, &owner] {
    if (auto* lifelong = IfMade<Lifelong>()) lifelong->listeners.erase(place);
    EventManager::RemoveEventListener(event, &owner, operation);
  });
}
