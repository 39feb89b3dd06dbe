#pragma once
#include "base/maths/Vectors.h"

// An air wall: the outline of a closed door, which no straight move may cross.
class RectShape {
 public:
  struct Crossing {
    Vec3 hitPoint;
    int hitIndex;  // of the edge
  };

  RectShape(std::string objectId, const Vec3& pos1, const Vec3& pos2, const Vec3& pos3, const Vec3& pos4)
      : doorObjectId(std::move(objectId)), vertexts{pos1, pos2, pos3, pos4} {}

  std::optional<Crossing> IntersectSegment(const Vec3& start, const Vec3& end) const;  // the one nearest to `start`
  std::pair<Vec3, Vec3> GetLine(int index) const { return {vertexts[index & 3], vertexts[(index + 1) & 3]}; }

  std::string doorObjectId;
  std::array<Vec3, 4> vertexts;
};
