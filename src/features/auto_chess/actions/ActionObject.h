#pragma once
#include <functional>

// Something to do a while after its turn has come.
struct ActionObject {
  std::function<void()> action;
  float delayTime = 0;  // seconds
  int priority = 1;     // lower ones come first
};
