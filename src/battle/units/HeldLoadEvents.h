#pragma once
#include <functional>
#include <vector>

#include "base/Handle.h"

class LoadEventBase;

// What one unit has asked the battle to load, so that it gives back exactly the references that it took.
class HeldLoadEvents {
 public:
  void Take(const std::function<void()>& request);  // holds every event that is sent meanwhile
  bool AreFinished() const;                         // a failed one is
  void Release();

 private:
  std::vector<Handle<LoadEventBase>> events;
};
