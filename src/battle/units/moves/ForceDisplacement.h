#pragma once
#include "battle/units/moves/Knock.h"
#include "engine/nodes/Component.h"

// Lets any node be thrown as a unit is.
class ForceDisplacement : public Component, public Knock {
 public:
  void Force(Vec3 targetSpeed, float disLimit);
  void ResetOnTheGround() { PutOnGround(node); }
  Node& GetBodyCenterTransform() const { return bodyCenterTrans ? *bodyCenterTrans : node; }
  void OnFrame() override { Step(node, riseUpDuration); }

  float riseUpDuration = 0;
  Handle<Node> bodyCenterTrans;
};
