#pragma once
#include "engine/space/Collider.h"

namespace SceneCommon {
// On the ground of its node, clockwise from the far left, whatever the collider's centre.
inline std::array<Vec3, 4> GetBoxColliderCorner(const BoxCollider& box) {
  const float x = box.Size().x / 2, z = box.Size().z / 2;
  const Node& node = box.node;
  return {node.ToWorld({-x, 0, z}), node.ToWorld({x, 0, z}), node.ToWorld({x, 0, -z}), node.ToWorld({-x, 0, -z})};
}
}
