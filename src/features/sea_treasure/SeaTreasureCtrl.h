#pragma once
#include "base/Log.h"

// The hunt for treasure on a map of the sea.
struct SeaTreasureCtrl {
  static void SendEnterHideTreasure() { NOT_BUILT("the way to the treasure hunt"); }
  static void EnterSeaTreasureScene() { NOT_BUILT("the scene of the treasure hunt"); }
};
