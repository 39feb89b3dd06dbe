#pragma once
#include <map>

#include "tables/ItemStrings.h"

// What a run shall reach, and what it may cost.
struct AutoRepairPlan {
  int64_t uid = 0;                         // the piece
  std::map<int, double> selectProps = {};  // properties that must get above these values
  int maxRepairNum = 1;
  ItemList costs = {};  // of one reforge
};
