#pragma once
#include "base/maths/Vectors.h"

// A place in the world.
struct ScenePosition {
  int sceneId = 0;
  int lineId = 0;  // below 1: any
  Vec3 position{}, direction{};
  float seekRadius = 0;  // how far from the target the player may stop

  std::string ToString() const {
    return fmt::format("(sceneId={}, position={}, direction={})", sceneId, TextOf(position), TextOf(direction));
  }
  static std::string TextOf(const Vec3& v) { return fmt::format("({:.1f}, {:.1f}, {:.1f})", v.x, v.y, v.z); }
};

inline Vec3 OnGround(const Vec3& v) { return {v.x, 0, v.z}; }
inline float GroundDistance(const Vec3& a, const Vec3& b) { return Length(OnGround(a - b)); }
