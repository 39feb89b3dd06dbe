/*
 * Carries a unit from one point to another by the timings of its model. Begin asks the rush or
 * jump class for its manner, Tick places the unit by the time passed, and End reports through
 * onFunctionEnd.
 */
#include "battle/units/moves/BHMovementFunction.h"

#include "base/Clock.h"
#include "battle/units/actors/ActorCell.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroCtrl.h"
#include "render/models/AniName.h"
#include "render/models/looks/ModelTransparentKit.h"
#include "render/models/SailorAnimation.h"
#include "tables/TableSailorModel.h"

namespace {
constexpr int movesOnFoot = 0, movesUnseen = 1;  // any other kind just stands, and then is there
constexpr int rushDust = 18;
constexpr float secondsWithoutModel = 0.8f;
}

BHMovementFunction::Manner BHRushFunction::MannerOf(const TableSailorModel& row) const {
  const int dust = row.RushParticle != 0 ? row.RushParticle : rushDust;
  return {AniName::RUSH, row.RushAniStartTime, row.RushAniStopTime, dust, row.RushEndParticle};
}

BHMovementFunction::Manner BHJumpFunction::MannerOf(const TableSailorModel& row) const {
  return {AniName::JUMPB, row.JumpbStartTime, row.JumpbStopTime, row.JumpbParticle, row.JumpbEndParticle};
}

void BHMovementFunction::Begin(Vec3 sourcePosition, Vec3 targetPosition) {
  const TableSailorModel& row = ownHero.sailorActor->Row();
  manner = MannerOf(row);
  movementType = row.RushJumpbType;
  sourcePos = sourcePosition, targetPos = targetPosition;
  passTime = 0;
  duration = manner.stopTime;
  isInMovement = true;
  ownHero.node.SetLocalPosition(sourcePos);
  if (manner.beginParticleId > 0) ownHero.PlayParticle(manner.beginParticleId);
  if (movementType == movesOnFoot) {
    auto* animation = ownHero.GetAnimationCtrl();
    // On foot the animation's length decides the end, which may come after the arrival; other
    // kinds end at stopTime.
    duration = animation ? animation->GetAniLength(manner.aniName) : secondsWithoutModel;
    if (animation) animation->Play(manner.aniName);
  }
  if (onFunctionBegin) onFunctionBegin();
}

void BHMovementFunction::Tick() {
  if (!isInMovement) return;
  passTime += TheClock().delta;
  // With a beginTime of 0.2, a stopTime of 0.6 and an animation of 0.9 seconds, a unit on foot
  // stands until 0.2, is halfway at 0.4, arrives after 0.6 and ends after 0.9.
  const bool hasLeft = passTime > manner.beginTime, hasArrived = passTime > manner.stopTime;
  SetVanished(movementType == movesUnseen && hasLeft && passTime < manner.stopTime);
  if (hasArrived) {
    ownHero.node.SetLocalPosition(targetPos);
    if (passTime > duration) End();
  } else if (!hasLeft) {
    ownHero.node.SetLocalPosition(sourcePos);
  } else if (movementType == movesOnFoot) {
    // Getting here means that beginTime < passTime <= stopTime, so the divisor is above zero.
    const float part = (passTime - manner.beginTime) / (manner.stopTime - manner.beginTime);
    ownHero.node.SetLocalPosition(Lerp(sourcePos, targetPos, part));
  }
}

// Called each frame, but acts only when the value changes. Particles are hidden by their layer,
// apart from the model's transparency.
void BHMovementFunction::SetVanished(bool value) {
  auto* kit = std::exchange(isVanished, value) != value ? ownHero.GetModelRenderKit() : nullptr;
  if (!kit) return;
  if (auto* transparency = kit->GetModelInVisibleKit()) {
    transparency->TransparentValue(value ? 0 : 1, 0);
    if (!value) transparency->ResetTransparentValue();
  }
  if (auto* particles = kit->GetParticleCtrl()) {
    if (value) {
      particles->ForceParticleLayer(layers::FightBuffParticleHide);
    } else {
      particles->ResetParticleLayer();
    }
  }
}

void BHMovementFunction::End() {
  // Comes before the callback, so that a movement begun there is not cancelled.
  Reset();
  if (manner.endParticleId > 0) ownHero.PlayParticle(manner.endParticleId);
  if (onFunctionEnd) onFunctionEnd();
}

void BHMovementFunction::Reset() {
  isInMovement = false;
  SetVanished(false);
}

// Skips the rest of the way to the target, without the end particle or onFunctionEnd.
void BHMovementFunction::ForceStop() {
  Reset();
  ownHero.node.SetLocalPosition(targetPos);
  ownHero.battleHeroCtrl->PlayIdle(true);
}
