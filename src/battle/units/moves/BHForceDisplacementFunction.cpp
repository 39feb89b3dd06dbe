/*
 * Throws a unit through Knock's flight and ties its stages to animations. Force starts or renews
 * the flight, and Tick carries it on. The callbacks capture this object, so it must not be copied.
 */
#include "battle/units/moves/BHForceDisplacementFunction.h"

#include "battle/units/BattleHero.h"
#include "render/models/animator/AnimatorCtrl.h"
#include "render/models/AniName.h"

BHForceDisplacementFunction::BHForceDisplacementFunction(BattleHero& hero) : ownHero(hero) {
  onForce = [this] { ani.OnForce(); };
  onStraight = [this] { ani.OnStraight(); };
  onFallGround = [this] { ani.OnFallGround(); };
}

void BHForceDisplacementFunction::Force(Vec3 targetSpeed, float disLimit, DisplacementAniType aniType,
                                        bool isPreUnder) {
  if (ownHero.isHugeUnit) return;
  ani.actionAniType = aniType;
  // Read before Throw, since it tells a first blow from a further one; a further blow leaves
  // isPreUnderDisplacement as it was.
  const bool isHitAgain = isForceing();
  if (!isHitAgain) isPreUnderDisplacement = isPreUnder;
  Throw(targetSpeed, disLimit);
  Tell(isHitAgain ? onStraight : onForce);
}

void BHForceDisplacementFunction::Tick() {
  if (isForceing()) Step(ownHero.node, AnimatorCtrl::GetAniLength(ownHero.GetAnimator(), AniName::FLOATC));
}

void BHForceDisplacementFunction::ResetOnTheGround() {
  if (!ownHero.isHugeUnit) PutOnGround(ownHero.node);
}
