/*
 * Sends a unit below ground and back up. Force sets the speed, and Tick flies it, turns it round
 * once it is below distanceLimit, and lands it. A blow during the flight starts the descent afresh
 * but keeps the first delay.
 */
#include "battle/units/moves/BHForceUnderDisplacementFunction.h"

#include "base/Clock.h"
#include "battle/units/BattleHero.h"
#include "battle/units/moves/Knock.h"

void BHForceUnderDisplacementFunction::Force(Vec3 targetSpeed, float disLimit, DisplacementAniType aniType,
                                             float delay) {
  if (ownHero.isHugeUnit) return;
  ani.actionAniType = aniType;
  speed = targetSpeed;
  distanceLimit = disLimit;
  isLimited = false;
  if (std::exchange(isRunning, true)) return ani.OnStraight();
  delayTime = delay;
  ani.OnForce();
}

void BHForceUnderDisplacementFunction::Tick() {
  if (!isRunning || (delayTime > 0 && (delayTime -= TheClock().delta) > 0)) return;
  const float height = Knock::Fly(ownHero.node, speed);
  if (!isLimited && height < distanceLimit) {
    isLimited = true;
    speed.y = std::sqrt(2 * std::abs(height * Knock::gravity.y));  // just enough to reach the surface
  }
  // After the bounce, a negative speed means that the top is reached, so the unit lands here.
  if (!isLimited || speed.y >= 0) return;
  isRunning = false;
  Knock::PutOnGround(ownHero.node);
  ani.OnFallGround();
}
