#pragma once
#include "battle/skills/SpecialCamJumpbackType.h"
#include "battle/units/states/BattleHeroState.h"

class BattleHeroSkillRelease;

// Between its turns a unit takes the blows that throw it, and finds back to its place.
class BattleHeroIdleState : public BattleHeroState {
 public:
  using BattleHeroState::BattleHeroState;
  void Update() override;

  void Back(SpecialCamJumpbackType type);
  void Reset();  // stands in its place at once
  void OnReleaseForce(const BattleHeroSkillRelease& release);
  void Force(Vec3 displacement, float limit);
  void StopForce();
  void StopAllFunction();

 private:
  BHFunctionMgr& moves = heroCtrl.bhFunctionMgr;
};
