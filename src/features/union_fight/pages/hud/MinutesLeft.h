#pragma once
#include <fmt/format.h>

#include <cstdint>

// "02:05"; whole hours are not told, since no phase of a sea fight lasts so long.
inline std::string MinutesLeft(int64_t milliseconds) {
  const int64_t seconds = std::max<int64_t>(milliseconds, 0) / 1000;
  return fmt::format("{:02}:{:02}", seconds / 60 % 60, seconds % 60);
}
