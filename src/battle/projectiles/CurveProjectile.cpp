/*
 * Flies projectiles along a bent line from start to target. Init looks up the curve, and Tick then
 * does one of three things: it counts down after the hit, flies by the virtual Fly, or hits at
 * once where no curve was found. These ways all end in Linger, which hides the projectile and
 * starts the countdown to Disappear.
 */
#include "battle/projectiles/CurveProjectile.h"

#include "assets/load_events/GameObjectInfoLoadEvent.h"
#include "assets/load_events/LoadEventManager.h"
#include "base/Clock.h"
#include "battle/curves/AnimationCurveInfo.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"

namespace {
const AnimationCurveInfo* FlightCurve(std::string_view name) {
  const auto* load =
      Battlefield::Loads().GetLoadEvent<GameObjectInfoLoadEvent>(fmt::format("ProjectileCurve/{}", name));
  if (const auto* named = load ? load->GetInfo<AnimationCurveInfo>() : nullptr) return named;
  // The default curve stands in when no loaded info is found under the name.
  const auto plain = AssetManager::Instance().GetAsset<Template>(CurveProjectile::DefaultCurvePath);
  return plain ? plain->Root().Get<AnimationCurveInfo>() : nullptr;
}
}

void CurveProjectile::Init(BattleHeroSkillRelease& release, Targets aimedAt, OnProjectilCollider onCollider,
                           OnProjectileDisappear onEnd) {
  SkillProjectile::Init(release, std::move(aimedAt), std::move(onCollider), std::move(onEnd));
  if (const auto* info = FlightCurve(projData->trailCurveInfo)) {
    curveInfo = Bend{*info->curve, Normalize(*info->dir), *info->strength};
  }
}

void CurveProjectile::Tick() {
  if (delayDuration) {
    if ((*delayDuration -= TheClock().delta) <= 0) Disappear();
  } else if (curveInfo) {
    Fly();
  } else {
    ReportAll();
    Linger();
  }
}

void CurveProjectile::Fly() {
  if (!FollowCurve()) return;
  ReportAll();
  Linger();
}

bool CurveProjectile::FollowCurve() {
  const float t = Progress(passTime += TheClock().delta);
  const Vec3 bend = ownUnit->node.Rotation() * curveInfo->dir * (curveInfo->curve.At(t) * curveInfo->strength);
  MoveTo(Lerp(initPosition, targetPosition, std::min(t, 1.f)) + bend);
  return passTime >= duration;
}

void CurveProjectile::Linger(float seconds) {
  HideProj();
  delayDuration = seconds;
}

void CyclotronProjectile::Fly() {
  // Here out is the share of the way from start to target: on the way back, a quarter done gives
  // 0.75, so the same curve is read in reverse.
  const float done = std::min(Progress(passTime += TheClock().delta), 1.f), out = isInForward ? done : 1 - done;
  MoveTo(Lerp(initPosition, targetPosition, out) + node.Rotation() * curveInfo->dir * curveInfo->curve.At(out));
  if (passTime < duration) return;
  // With no time left to wait, the next Tick ends it.
  if (!isInForward) return Linger(0);
  ReportAll();
  isInForward = false;
  // The clock starts again, so the way back lasts as long as the way out.
  passTime = 0;
  Face(initPosition);
}

void StorageProjectile::OnShoot() {
  storageTime = projData->TargetNumber(2, 0);
  Face(targetPosition);
}

void StorageProjectile::Fly() {
  if (!isInStorage) return CurveProjectile::Fly();
  // The frame in which the wait runs out doesn't move it yet; the flight starts on the next one,
  // with passTime still at 0.
  isInStorage = (storageTime -= TheClock().delta) > 0;
}
