#pragma once
#include "engine/nodes/Node.h"

// A framing: the axis is placed and turned, and an arm below it draws the camera back.
struct ArtCameraArgs {
  Vec3 pos{}, euler{};
  float distance = 0, fov = 0;

  void Pose(Node* axis, Node* arm) const {
    if (axis) axis->SetLocalPosition(pos);
    if (axis) axis->SetLocalEuler(euler);
    if (arm) arm->SetLocalPosition({0, 0, distance});
  }
};
