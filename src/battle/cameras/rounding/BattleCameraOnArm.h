#pragma once
#include "battle/cameras/BattleCameraShake.h"
#include "battle/cameras/close_ups/BattleCameraRoundingSkillCloseup.h"
#include "battle/cameras/IBattleCameraState.h"

// Films the rounds from the rig's arm. It shakes, sways with the ground, and lends its camera to close-ups.
class BattleCameraOnArm : public IBattleCameraState {
 public:
  Setting<Vec3> initOffset{this, "initOffset"}, initEuler{this, "initEuler"};  // the arm at rest
  Setting<float> defaultCameraFov{this, "defaultCameraFov", 30.f}, defaultDistance{this, "defaultDistance"};
  Setting<float> smooth{this, "smooth", 3.f};
  Needs<BattleCameraShake> shakeAddition{this};
  Needs<BattleCameraRoundingSkillCloseup> closeUpAddition{this};

  void Init() override;
  void Play() override;
  void Reset() override;
  void PushEvent(const BattleCameraEventEnum& event) override;

  Node& cameraAxis() const;
  Node& distanceAxis() const;
  Camera& mainCamera() const;

  // Each goes this frame's part of the way.
  void FollowPosition(Vec3 goal, float pace = 1) const;
  void FollowRotation(Vec3 euler) const;
  void FollowDistance(float z) const;

 private:
  void PlaySceneCameraState(const std::string& name);  // an empty one stops it
};
