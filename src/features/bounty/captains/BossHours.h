#pragma once
#include <optional>
#include <string_view>

#include "base/Date.h"

// When a captain can be hunted each day, by the clock of the device.
struct BossHours {
  int hour = 0, minute = 0;

  static std::optional<BossHours> Of(std::string_view openTime);  // "20,30"
  static Date Now();
  Date Today() const { return Now().Midnight() + TimeSpan(hour * TimeSpan::PerHour + minute * TimeSpan::PerMinute); }
};

std::string ClockText(TimeSpan span);  // its hours, minutes and seconds
