#pragma once
#include "engine/animation/Curve.h"
#include "engine/templates/Ui.h"

// How a projectile's flight bends away from the straight line, from 0 to 1 of its way.
class AnimationCurveInfo : public Component {
 public:
  Setting<Curve> curve{this, "curve"};
  Setting<Vec3> dir{this, "dir"};  // as the caster sees it
  Setting<float> strength{this, "strength", 1.f};
};
