#pragma once
#include <algorithm>
#include <cmath>

// Cut towards zero. The server may send any double, and not every one fits.
inline int WholeOf(double value) {
  return std::isnan(value) ? 0 : static_cast<int>(std::clamp(value, -2147483647.0, 2147483647.0));
}
