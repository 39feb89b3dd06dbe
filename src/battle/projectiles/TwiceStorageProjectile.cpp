/*
 * Runs a projectile through Storage, Run and Push, one step at a time. Enter restarts the step's
 * clock; Fly moves on when the wait is over or the curve has been flown, and Push reports the hits
 * by time.
 */
#include "battle/projectiles/TwiceStorageProjectile.h"

#include "base/Clock.h"
#include "engine/animation/Animator.h"

void TwiceStorageProjectile::OnShoot() {
  // The times count only if all are there: "bone#offset#0.5#1#0.3" waits 0.5, hits 0.3 after
  // arrival and ends at 1. Otherwise they stay 0.
  if (projData->TargetField(4)) {
    storageTime = projData->TargetNumber(2, 0);
    pushTime = projData->TargetNumber(3, 0);
    pushReleaseTime = projData->TargetNumber(4, 0);
  }
  Face(targetPosition);
  Enter(TwiceStorageStep::Storage);
}

void TwiceStorageProjectile::Fly() {
  stepPassTime += TheClock().delta;
  if (curStep == TwiceStorageStep::Storage) {
    if (stepPassTime >= storageTime) Enter(TwiceStorageStep::Run);
  } else if (curStep == TwiceStorageStep::Run) {
    if (FollowCurve()) Enter(TwiceStorageStep::Push);
  } else {
    Push();
  }
}

void TwiceStorageProjectile::Push() {
  if (stepPassTime >= pushReleaseTime && !std::exchange(isPushRelease, true)) ReportAll();
  if (stepPassTime < pushTime) return;
  Enter(TwiceStorageStep::None);
  Linger();
}

void TwiceStorageProjectile::Enter(TwiceStorageStep step) {
  curStep = step;
  stepPassTime = 0;
  OnStepChange(step);
}

void TwiceStorageProjectile::SetParticleObj() {
  CurveProjectile::SetParticleObj();
  // The particle may load in mid-step, after Enter has told of it, so the step is told again.
  OnStepChange(curStep);
}

void MalvekBearTwiceStorageProjectile::OnStepChange(TwiceStorageStep step) {
  // Indexed by the step's number, so the order must follow TwiceStorageStep.
  static constexpr std::string_view states[] = {"", "attack01a", "attack01b", "attack01c"};
  Animator* animator = projObj ? projObj->GetBelow<Animator>() : nullptr;
  if (animator && step != TwiceStorageStep::None) animator->Play(states[std::to_underlying(step)]);
}
