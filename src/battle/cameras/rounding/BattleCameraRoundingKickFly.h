#pragma once
#include "engine/nodes/Node.h"

class BattleCameraRunning;

// Takes the camera off the arm, to a place beside a unit, and brings it back.
class BattleCameraRoundingKickFly {
 public:
  struct Flight {
    float process = 0.2f, duration = 0.6f, backTime = 0.3f;  // seconds there, staying, and back
    float fov = 40;
    Vec3 mounterOffset{}, mounterEuler{};
  };
  enum class KickFlyStep { None, Toward, Show, Backward };

  explicit BattleCameraRoundingKickFly(BattleCameraRunning& owner) : owner(owner) {}
  void KickFly(Node& sourceUnit);
  void Tick();
  bool IsInKickFly() const { return curStep != KickFlyStep::None; }
  void Reset() { curStep = KickFlyStep::None; }

 private:
  void Begin(KickFlyStep step) { curStep = step, kickFlyPassTime = 0; }
  void Approach(float part, float fov) const;

  BattleCameraRunning& owner;
  KickFlyStep curStep = KickFlyStep::None;
  float kickFlyPassTime = 0;
  Handle<Node> kickFlyMounter;
};
