#pragma once
#include "base/maths/Vectors.h"

// One pose of a camera, between which scene triggers blend.
struct CameraParam {
  Vec3 Position{}, Rotation{};
  float FieldOfView = 0;
  bool useFillPosition = true;
  Vec3 characterPosition{};  // where the character stands for this pose
};
