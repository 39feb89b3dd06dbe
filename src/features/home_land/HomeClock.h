#pragma once
#include "data/common/Times.h"

// How the home's countdowns are written.
namespace HomeClock {
inline int64_t Milliseconds(TimeSpan left) { return left.Ticks() / TimeSpan::PerMillisecond; }

inline std::string Hours(TimeSpan left) {  // "26:02:05"
  return CommonMethod::JavaTimeSpanToString(Milliseconds(left), false, "{0}:{1:00}:{2:00}");
}
inline std::string Days(TimeSpan left) {  // from one day on "1 days 02:02"
  return CommonMethod::JavaTimeSpanToString_D_H_M(Milliseconds(left), false, "{0}:{1:00}:{2:00}");
}
}
