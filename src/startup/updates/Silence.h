#pragma once
#include "base/Clock.h"

// Notices a server that has stopped sending. A slow one may take as long as it needs.
class Silence {
 public:
  static constexpr double longest = 20;  // seconds

  // Each frame, with the bytes that have come so far.
  bool IsTooLong(int64_t received) {
    if (std::exchange(lastReceived, received) != received) since = TheClock().Real();
    return TheClock().Real() - since > longest;
  }

 private:
  int64_t lastReceived = -1;
  double since = 0;
};
