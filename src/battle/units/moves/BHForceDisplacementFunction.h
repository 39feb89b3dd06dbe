#pragma once
#include "battle/units/moves/DisplacementActionAni.h"
#include "battle/units/moves/Knock.h"

// A blow throws a unit up or back, no higher than `disLimit`. Nothing moves a huge one.
class BHForceDisplacementFunction : public Knock {
 public:
  explicit BHForceDisplacementFunction(BattleHero& hero);
  BHForceDisplacementFunction(const BHForceDisplacementFunction&) = delete;

  void Force(Vec3 targetSpeed, float disLimit, DisplacementAniType aniType = DisplacementAniType::PlayFloatAni,
             bool isPreUnder = false);
  void Tick();
  void ResetOnTheGround();

 private:
  BattleHero& ownHero;
  DisplacementActionAni ani{ownHero};
};
