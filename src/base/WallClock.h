#pragma once
#include "base/Clock.h"
#include "base/Date.h"

// What the player's own clock shows.
inline Date OnTheWall() {
  return Date::FromUnix(TheClock().UnixMilliseconds() + TheClock().ZoneOffset() * int64_t{1000});
}
