#pragma once
#include "base/Log.h"
#include "engine/nodes/Component.h"

// Follows the player's ship over the treasure map.
class SeaTreasureCamera : public Component {
 public:
  void InitCamera() { NOT_BUILT("the camera of the treasure map"); }
};
