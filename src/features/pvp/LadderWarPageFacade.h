#pragma once
#include "base/Log.h"

class LadderWarPageFacade {
 public:
  static void Open() { NOT_BUILT("the pages of the ladder war"); }
};
