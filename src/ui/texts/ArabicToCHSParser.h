#pragma once
#include <string>

#include "base/Format.h"

// The numbers of chapters and levels in captions. Those of three digits stay blank.
struct ArabicToCHSParser {
  static std::string ParseInt(int integer) { return integer > -100 && integer < 100 ? fmt::to_string(integer) : ""; }
};
