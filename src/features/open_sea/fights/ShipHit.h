#pragma once
#include "base/maths/Vectors.h"
#include "framework/effects/CommonEffectResId.h"

class KraShipObj;

struct ShipHit {
  static void Show(KraShipObj& ship, float value, bool isHarmful = true);  // floats up over her
  static Vec3 OffsetOf(CommonEffectResId effect);                          // of its row
};
