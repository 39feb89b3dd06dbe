/*
 * Carries a ball along a curve for a fixed time and then removes it. PlayCannonball notes both
 * positions once and starts the flight; OnFrame moves the node until the time is up, plays the
 * burst if the target still exists, and destroys the node.
 */
#include "features/home_land/scene/HomeLandCannonballLife.h"

#include "base/Clock.h"
#include "framework/effects/CommonEffectManager.h"
#include "tables/TableConfig.h"

static Class<HomeLandCannonballLife> homeLandCannonballEntry{"HomeLandCannonballLife"};

void HomeLandCannonballLife::PlayCannonball(const Node& attacker, Node& itsTarget, bool shipFire) {
  startPos = attacker.Position();
  targetPos = itsTarget.Position();
  target = itsTarget;
  isFromShip = shipFire;
  flyTime = 0;
  onFire = true;
}

void HomeLandCannonballLife::OnFrame() {
  if (!onFire) return;
  flyTime += TheClock().delta;
  const float duration = TableConfig::homeLandFireFlyTime;
  if (flyTime < duration) {
    const Vec3 way = targetPos - startPos;
    const Vec3 peak = startPos + way * 0.6f + Vec3{0, 0.3f * Length(way), 0};
    const float t = flyTime / duration;
    // Blending twice gives a quadratic curve that is drawn towards the peak without reaching it.
    // Over 10 level units the peak lies 3 up, and halfway through the ball is 1.5 up.
    return node.SetPosition(Lerp(Lerp(startPos, peak, t), Lerp(peak, targetPos, t), t));
  }
  onFire = false;
  using enum CommonEffectResId;
  if (target) {
    CommonEffectManager::Instance().PlayEffectImmediate(
        isFromShip ? HomeLand_Fight_WarRoomBoom : HomeLand_Fight_ShipBoom, target);
  }
  Destroy(&node);
}
