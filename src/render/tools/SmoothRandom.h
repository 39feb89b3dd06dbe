#pragma once
#include "base/maths/Vectors.h"

struct SmoothRandom {
  static Vec3 GetVector3(float speed);  // wanders smoothly around zero with the game's time
};
