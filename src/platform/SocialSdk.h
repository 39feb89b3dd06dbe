#pragma once
#include <map>
#include <string>
#include <vector>

#include "base/Any.h"

// The service that app events are reported to. None is built in: it is never ready, unless a test says so.
class SocialSdk {
 public:
  struct Event {
    std::string name;
    float valueToSum = 0;
    std::map<std::string, Any> parameters;
  };
  static SocialSdk& Instance();

  bool IsInitialized() const { return isInitialized; }
  void ActivateApp() {
    if (isInitialized) LogAppEvent({.name = "activate_app", .parameters = {}});
  }
  void LogAppEvent(Event event) { events.push_back(std::move(event)); }

  bool isInitialized = false;
  std::vector<Event> events;
};
