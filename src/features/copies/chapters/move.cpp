/*
 * Works out the swing from the real clock on each frame, so no error builds up.
 */
#include "features/copies/chapters/move.h"

#include "base/Clock.h"

static Class<move> moveEntry{"move"};

void move::OnFrame() {
  // At 2.5 seconds with period 2 the remainder is 0.25, a sine of 1 and so the full maxAngle.
  const float turn = period > 0 ? static_cast<float>(std::remainder(TheClock().Real() / *period, 1.0)) : 0;
  const float angle = ToRadians(std::sin(ToRadians(360 * turn)) * maxAngle);
  node.SetLocalPosition({radius * std::sin(angle), -radius * std::cos(angle), 0});
}

template ClassInfo& ClassInfo::Of<move>();
