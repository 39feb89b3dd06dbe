#pragma once
#include "engine/templates/Links.h"

// Keeps the water of the mysterious sea, and the camera's anchor, on the player's ship.
class SeaManager : public Component {
 public:
  static SeaManager* Instance() { return instance; }
  void SetPlayer(Node* player) { bundlePlayer = player; }
  void SetLogicDirection(const Vec3& dir) { LogicDirection = dir; }

  Handle<Node> bundlePlayer;
  Links<Handle<Node>> cameraPin{this, "cameraPin"};
  Vec3 LogicDirection;

  void OnStart() override { instance = this; }
  void OnFrame() override;

 private:
  static inline Handle<SeaManager> instance;
};
