#pragma once
#include <cstdint>

// A hero's step from one star to the next, and what it costs.
struct SurpassData {
  int heroID = 0;
  int64_t heroGuid = 0;
  int lStar = 0, rStar = 0, coinCost = 0, fragCost = 0;
};
