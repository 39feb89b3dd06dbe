#pragma once
#include "base/Clock.h"
#include "base/Date.h"

// What the player's own clock shows, now or at another time. Their days begin and end by it.
inline Date OnTheWall(int64_t unixMilliseconds = TheClock().UnixMilliseconds()) {
  return Date::FromUnix(unixMilliseconds + TheClock().ZoneOffset() * int64_t{1000});
}

// The midnight with which that day begins there, in Unix milliseconds: 0 is today.
inline int64_t MidnightIn(int days) {
  return (OnTheWall().Midnight() + TimeSpan(days * TimeSpan::PerDay)).Unix() - TheClock().ZoneOffset() * int64_t{1000};
}
