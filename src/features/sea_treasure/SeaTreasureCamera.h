#pragma once
#include "engine/nodes/Component.h"

// Looks down on the player's ship on the treasure map, and glides after her until the player drags the map.
class SeaTreasureCamera : public Component {
 public:
  void InitCamera();
  void SetSTCameraState(bool isfollow, Node* obj);
  void OnLateFrame() override;

 private:
  static constexpr Vec3 offset{0, 13, -10.5f};
  Handle<Node> ship;
  bool isFollow = false;
};
