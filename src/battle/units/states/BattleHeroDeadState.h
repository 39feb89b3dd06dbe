#pragma once
#include "battle/units/states/BattleHeroState.h"

// Plays a unit's death in the way that its model's row names, then hides it.
class BattleHeroDeadState : public BattleHeroState {
 public:
  using BattleHeroState::BattleHeroState;
  void Enter() override;
  void Update() override;

  bool IsDying() const { return isDeading; }
  void Revive() { heroCtrl.Revive(); }
  static float GetTransparentValue(float time);
  static float GetIntensityValue(float time);

 private:
  std::optional<float> BeginShow();  // these answer how long it lasts
  std::optional<float> BurstIntoParticle();
  float DieOnCamera();
  float FallAndFade();
  void EndQuietly();

  bool isDeading = false;
  float deadDuration = 0, passTime = 0;
};
