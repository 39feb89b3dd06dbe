#pragma once
#include "engine/nodes/Node.h"

class CameraController;

// A state of the follow camera, put aside while a mode moves the camera in another way.
struct CameraControllerParams {
  Handle<Node> character;
  float vectorScale = 0;
  bool isUpdateRotate = true, isUpdateOffset = true;
  float lookHeight = 1, idleLookHeight = 1, lerpMutiplyer = 3, curlookHeight = 1;
  Vec3 idlePosition, ParrentOffset;
  float IdleFov = 60, BusyFov = 60;

  static CameraControllerParams Of(const CameraController& controller);
  void ApplyToCameraController(CameraController& controller) const;  // without a character, it keeps its own
};
