#pragma once
#include "battle/cameras/rounding/BattleCameraOnArm.h"
#include "battle/cameras/rounding/BattleCameraRoundingKickFly.h"
#include "battle/cameras/rounding/BattleCameraRoundingNormal.h"
#include "battle/cameras/rounding/BattleCameraRoundingSkill.h"

// Keeps in the picture whoever is about to act, and during a skill all whom it concerns.
class BattleCameraRunning : public BattleCameraOnArm {
 public:
  Setting<Curve> distanceFactorCurve{this, "distanceFactorCurve"};  // the room around a frame, by its distance
  Setting<float> skillDistanceFixValue{this, "skillDistanceFixValue"}, deadYOffset{this, "deadYOffset"};
  // A skill's frame is taken anew when it is off by this much, and by no more than the limit.
  Setting<float> checkDeltaDistance{this, "checkDeltaDistance"}, checkDeltaPosition{this, "checkDeltaPosition"};
  Setting<float> checkDeltaDistanceLimit{this, "checkDeltaDistanceLimit"};
  Setting<float> checkDeltaPositionLimit{this, "checkDeltaPositionLimit"};
  Setting<Vec3> longRangeCameraOffset{this, "longRangeCameraOffset"};  // from a caster of the left camp
  Setting<Vec3> longRangeCameraEuler{this, "longRangeCameraEuler"};
  Setting<BattleCameraRoundingKickFly::Flight> kickFly{this, "kickFly"};

  BattleCameraRoundingNormal normalLogic{*this};
  BattleCameraRoundingSkill skillLogic{*this};
  BattleCameraRoundingKickFly kickFlyAddition{*this};

  void Play() override;
  void Reset() override;
  void PushEvent(const BattleCameraEventEnum& event) override;
  void OnLateFrame() override;

  // For the logics. The focus is local to the fight's centre.
  Node* fightCenterTransform() const;
  void FocusOn(Vec3 worldPosition);
  Vec3 WorldFocus() const;
  float DistanceFactor(float distance) const;
  float ViewingDistance(Vec3 goal, float realDistance) const;  // the z of the arm's end
  Vec3 focus;

 private:
  void AddFocusObj(const CameraItem& item, float weight);

  bool isSkillInControl = false;
};
