#pragma once
#include "battle/cameras/CamTarget.h"
#include "battle/cameras/DoSkillArgs.h"

class BattleCameraRunning;

// From a skill's start to its end: frames caster and targets, or fixed points, or looks over the caster's shoulder.
class BattleCameraRoundingSkill {
 public:
  explicit BattleCameraRoundingSkill(BattleCameraRunning& owner) : owner(owner) {}
  void DoSkill(const DoSkillArgs& args);
  void DoSkillDone();
  bool Tick();  // whether it keeps control

  std::vector<CamTarget> lookAtTargets;  // who is dying
  float distance = 0;

 private:
  std::pair<Vec3, float> Frame() const;  // its focus in the world, and its distance
  void CheckFrame();
  void PlaceLongRangeAxis(const ModelItem& source);
  void FollowUnits();
  void FollowTo(Vec3 goal);

  BattleCameraRunning& owner;
  bool IsInSkill = false, isSkillFix = false;
  SkillCameraEnum curSkillCameraType = SkillCameraEnum::Normal;
  std::vector<CamTarget> targets;
  std::optional<CamTarget> sourceCamTarget;
  Vec3 focusFix;
  float distanceFix = 0;
  Vec3 longRangePosition, longRangeEuler;  // for the arm
};
