#pragma once
#include <array>

#include "base/maths/Vectors.h"

// Up to four corners of a body that may surround zero.
class Corners {
 public:
  void Add(const Vec3& corner) { corners[count++] = corner; }
  Vec3 NearestToZero();  // afterwards only the corners that this point lies between are left

 private:
  std::array<float, 4> Weights() const;

  std::array<Vec3, 4> corners;
  int count = 0;
};
