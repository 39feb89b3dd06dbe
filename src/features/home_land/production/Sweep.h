#pragma once
#include "base/Callback.h"
#include "base/Clock.h"
#include "engine/routines/Routine.h"

// Shows a number that grows evenly from 0 on.
inline Routine Sweep(float to, float seconds, Callback<void(float)> show) {
  for (float passed = 0; passed < seconds; passed += TheClock().delta) {
    show(to * passed / seconds);
    co_await NextFrame{};
  }
  show(to);
}
