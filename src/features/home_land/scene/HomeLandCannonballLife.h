#pragma once
#include "engine/nodes/Component.h"

// A ball flies in an arc to where its target stood when it was fired, and bursts there.
class HomeLandCannonballLife : public Component {
 public:
  void PlayCannonball(const Node& attacker, Node& target, bool shipFire);

 private:
  void OnFrame() override;

  Vec3 startPos, targetPos;
  Handle<Node> target;
  float flyTime = 0;
  bool onFire = false, isFromShip = false;
};
