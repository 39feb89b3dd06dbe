/*
 * Looks out for a pending death while a unit idles, brings it back to its place, and hands throws
 * to the movement functions. Throws above and below the ground have a function each, and a skill's
 * throw stops one before it starts the other, since both would move the same unit.
 */
#include "battle/units/states/BattleHeroIdleState.h"

#include "battle/skills/BattleHeroSkillRelease.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "battle/units/places/BattleHeroTransform.h"
#include "tables/TableSailorSkillRelease.h"

namespace {
constexpr float nearEnough = 0.3f, longestJump = 10;
}

void BattleHeroIdleState::Update() {
  if (heroCtrl.isNeedDead) heroCtrl.Dead0();
}

void BattleHeroIdleState::Back(SpecialCamJumpbackType type) {
  auto& placement = *hero.battleHeroTransform;
  // The parent comes first, so that the position read below is local to the field, as the default
  // place is.
  hero.node.SetParent(&Battlefield::Centre());
  hero.node.SetLocalEuler(placement.GetDefaultStandEuler());
  Vec3 from = hero.node.LocalPosition();
  const Vec3 to = placement.GetDefaultStandPosition();
  // Height is left out, so a unit right above its place is put down without a jump. Offsets of 0.2
  // in x and z give about 0.28 and count as near.
  if (std::hypot(from.x - to.x, from.z - to.z) <= nearEnough) return placement.ResetPosition();

  switch (type) {
    case SpecialCamJumpbackType::Shock:
      // The throws must stop before the drop takes over the unit's height.
      moves.forceFunction.StopForce();
      moves.forceUnderFunction.StopForce();
      return moves.dropDownFunction.DropDown();
    case SpecialCamJumpbackType::JustDo: return Reset();
    case SpecialCamJumpbackType::Normal:
      // A longer way is cut to 10, straight to the side: for the right camp and a place at x 3 the
      // jump starts at x 13, whatever the unit's own position was.
      if (Distance(from, to) > longestJump)
        from = to + Vec3::right * (hero.camp == FightCampEnum::Right ? longestJump : -longestJump);
      return moves.jumpbFunction.Begin(from, to);
  }
}

void BattleHeroIdleState::Reset() {
  // Stopped first, because a forced stop arrives at its own target; the reset after it then has
  // the last word on the position.
  StopAllFunction();
  hero.battleHeroTransform->ResetPosition();
  heroCtrl.PlayIdle(true);
}

void BattleHeroIdleState::OnReleaseForce(const BattleHeroSkillRelease& release) {
  const float limit = release.dictData->DisplacementLimit;
  const DisplacementAniType aniType{release.dictData->DisplacementAniType};
  // A negative limit means a throw below the ground.
  if (limit < 0) {
    moves.forceFunction.StopForce();
    moves.forceUnderFunction.Force(release.displacementValue, limit, aniType);
  } else if (release.displacementValue != Vec3::zero) {
    // Read before the stop, which clears it; the new throw is told that it starts from below.
    const bool wasUnder = moves.forceUnderFunction.isForceing();
    moves.forceUnderFunction.StopForce();
    moves.forceFunction.Force(release.displacementValue, release.displacementLimitHeight, aniType, wasUnder);
  } else {
    // No displacement is a hit that only lets a flying unit hang for a moment.
    moves.forceFunction.Straight();
  }
}

void BattleHeroIdleState::Force(Vec3 displacement, float limit) { moves.forceFunction.Force(displacement, limit); }

void BattleHeroIdleState::StopForce() { moves.forceFunction.StopForce(); }

void BattleHeroIdleState::StopAllFunction() {
  moves.forceUnderFunction.StopForce();
  moves.forceFunction.StopForce();
  // Asked first, as a forced stop is meant for a movement that is under way.
  if (moves.jumpbFunction.IsInMovement()) moves.jumpbFunction.ForceStop();
  if (moves.dropDownFunction.IsInDropDown()) moves.dropDownFunction.ForceStop();
}
