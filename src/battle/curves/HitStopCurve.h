#pragma once
#include "engine/animation/Curve.h"
#include "engine/templates/Ui.h"

// The pace of the battle from 0 to 1 of a hit stop.
class HitStopCurve : public Component {
 public:
  Setting<Curve> curve{this, "curve"};
};
