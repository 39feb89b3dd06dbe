#pragma once
#include "base/maths/Vectors.h"
#include "battle/units/moves/DisplacementActionAni.h"

// A blow drives a unit into the ground, down to `disLimit`, from where it bounces back. Nothing moves a huge one.
class BHForceUnderDisplacementFunction {
 public:
  explicit BHForceUnderDisplacementFunction(BattleHero& hero) : ownHero(hero) {}

  void Force(Vec3 targetSpeed, float disLimit, DisplacementAniType aniType, float delay = 0);
  void Tick();
  void StopForce() { isRunning = false; }
  bool isForceing() const { return isRunning; }

 private:
  BattleHero& ownHero;
  DisplacementActionAni ani{ownHero};
  Vec3 speed;
  float distanceLimit = 0, delayTime = 0;
  bool isRunning = false, isLimited = false;
};
