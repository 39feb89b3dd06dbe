#pragma once
#include <string>

#include "base/Log.h"

// Shows the two sides before their fight.
struct LadderFightVS {
  static void Load(const std::string& /*path*/) { NOT_BUILT("the versus screen"); }
  static void UnLoad() { NOT_BUILT("the versus screen"); }
};
