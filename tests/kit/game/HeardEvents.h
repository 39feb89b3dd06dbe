#pragma once
#include "framework/events/EventManager.h"

// Notes which events were raised, in their order, until the test ends.
class HeardEvents {
 public:
  template <class... Arguments>
  void Hear(std::initializer_list<int> events) {
    for (const int event : events) {
      EventManager::AddEventListener(
          event, events::Listener<Arguments...>([heard = heard, event] { heard->push_back(event); }));
    }
  }
  std::vector<int> Take() { return std::exchange(*heard, {}); }

 private:
  std::shared_ptr<std::vector<int>> heard = std::make_shared<std::vector<int>>();
};
