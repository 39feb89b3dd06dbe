#pragma once
#include "base/Log.h"

struct PuzzlePage {
  static void InitCacheStatic() { NOT_BUILT("the jigsaw, and what it remembers between two openings"); }
};
