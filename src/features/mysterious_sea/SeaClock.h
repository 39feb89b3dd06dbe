/*
 * Writes minutes and seconds, dropping any part of a second: 127,999 gives 02:07.
 */
#pragma once
#include "base/Format.h"

inline std::string SeaClock(int64_t milliseconds) {  // "02:07"
  return fmt::format("{:02}:{:02}", milliseconds / 60'000, milliseconds / 1000 % 60);
}
