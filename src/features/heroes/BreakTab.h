#pragma once
#include "base/Log.h"

// Where a hero breaks through to higher grades.
class BreakTab {
 public:
  static bool CheckBreachItem(int /*heroId*/) {
    NOT_BUILT("whether a hero can break through");
    return false;
  }
};
