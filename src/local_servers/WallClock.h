#pragma once
#include "base/Clock.h"
#include "base/Date.h"

// Hours that a page tells are those of the player's clock, as the client counts to them.
inline Date OnTheWall() {
  return Date::FromUnix(TheClock().UnixMilliseconds() + TheClock().ZoneOffset() * int64_t{1000});
}
