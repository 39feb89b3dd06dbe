/*
 * Each frame places the node at the pose stored by OnStart plus smooth noise scaled by the ranges.
 * Offsets therefore don't pile up, and other changes to a wavering position or rotation are
 * overwritten.
 */
#include "render/cameras/effects/ShakeCam.h"

#include "engine/templates/Class.h"
#include "render/tools/SmoothRandom.h"

static Class<ShakeCam> shakeCamEntry{"ShakeCam"};

void ShakeCam::OnStart() {
  position = node.LocalPosition();
  initialRotation = node.LocalRotation();
}

void ShakeCam::OnFrame() {
  if (type == NoiseType::Position || type == NoiseType::Dual) {
    node.SetLocalPosition(position + SmoothRandom::GetVector3(positionShakeSpeed) * *positionShakeRange);
  }
  if (type == NoiseType::Rotation || type == NoiseType::Dual) {
    node.SetLocalEuler(initialRotation.ToEuler() + SmoothRandom::GetVector3(rotationShakeSpeed) * *rotationShakeRange);
  }
}
