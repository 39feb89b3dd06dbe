#pragma once
#include "base/Log.h"
#include "protocol/Enumerations.h"

// Moves the manor's camera between its buildings.
class UnionCameraController {
 public:
  void CameraMoveToBuilding(msg::UnionBuilding) { NOT_BUILT("the manor's camera"); }    // it glides
  void CameraDirectToBuilding(msg::UnionBuilding) { NOT_BUILT("the manor's camera"); }  // it jumps
  void MoveToSceneCamera() { NOT_BUILT("the manor's camera"); }                         // back to the player
};
