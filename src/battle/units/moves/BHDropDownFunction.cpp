/*
 * Drops a unit onto its place along a slanted line. DropDownWithDelay lifts it to the start, and
 * Tick waits out the delay, moves it and calls onHeroDropDownStop on landing; ForceStop and Reset
 * end the fall without that call.
 */
#include "battle/units/moves/BHDropDownFunction.h"

#include "base/Clock.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroCtrl.h"
#include "battle/units/places/BattleHeroTransform.h"
#include "render/models/animator/AnimatorCtrl.h"
#include "render/models/AniName.h"

namespace {
constexpr float dropDownSpeed = 10, dropSteepness = 1.7f;
}

void BHDropDownFunction::DropDownWithDelay(float delayTime) {
  // Back to its place first, so that the target is not read in mid-air.
  ownHero.battleHeroTransform->ResetPosition();
  targetPosition = ownHero.node.LocalPosition();
  const Vec3 behindAndAbove{ownHero.camp == FightCampEnum::Right ? 1.f : -1.f, dropSteepness, 0};
  const float seconds = AnimatorCtrl::GetAniLength(ownHero.GetAnimator(), AniName::FLOAT);
  // A float animation of 0.5 seconds lifts a unit on the right by (5, 8.5, 0), from where falling
  // to height 0 takes about 0.99 seconds.
  ownHero.node.SetLocalPosition(targetPosition + behindAndAbove * dropDownSpeed * seconds);
  dropDownDir = -Normalize(behindAndAbove);
  delay = delayTime;
  isInDropDown = true;
  if (onHeroDropDownStart) onHeroDropDownStart();
}

void BHDropDownFunction::Tick() {
  if (!isInDropDown) return;
  const float delta = TheClock().delta;
  if (delay) {
    if ((*delay -= delta) > 0) return;
    delay.reset();
    ownHero.battleHeroCtrl->PlayFloat(0.5f);
  }
  const Vec3 now = ownHero.node.LocalPosition();
  if (now.y > 0) return ownHero.node.SetLocalPosition(now + dropDownDir * dropDownSpeed * delta);
  ownHero.node.SetLocalPosition(targetPosition);
  isInDropDown = false;
  if (onHeroDropDownStop) onHeroDropDownStop();
}

void BHDropDownFunction::ForceStop() {
  isInDropDown = false;
  ownHero.node.SetLocalPosition(targetPosition);
  ownHero.battleHeroCtrl->PlayIdle(true);
}
