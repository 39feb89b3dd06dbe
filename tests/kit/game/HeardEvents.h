#pragma once
#include "framework/events/EventManager.h"

// Notes which events were raised, in their order, until the test ends.
class HeardEvents {
 public:
  template <class... Event>
  void Hear(Event... events) {
    (EventManager::AddEventListener(events, [heard = heard, number = events.number] { heard->push_back(number); }),
     ...);
  }
  std::vector<int> Take() { return std::exchange(*heard, {}); }

 private:
  std::shared_ptr<std::vector<int>> heard = std::make_shared<std::vector<int>>();
};
