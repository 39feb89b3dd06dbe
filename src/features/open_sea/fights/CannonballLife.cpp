/*
 * Flies a cannonball to a ship, lets it rest for 0.3 seconds, then plays the damage effect and
 * shows the number. PlayCannonball stores ship and damage for Burst, which runs on arrival.
 */
#include "features/open_sea/fights/CannonballLife.h"

#include "features/open_sea/fights/ShipHit.h"
#include "framework/effects/CommonEffectManager.h"
#include "scene/objects/KraShip.h"
#include "tables/TableConfig.h"

void CannonballLife::PlayCannonball(const Vec3& start, KraShipObj& target, float damage) {
  m_targetObj = &target;
  damageValue = damage;
  node.SetPosition(start);
  flight->Shoot({.target = &target.Root(),
                 .aim = ShipHit::OffsetOf(CommonEffectResId::SeaArea_Ship_Damage) * target.modelScale,
                 .seconds = TableConfig::kraFireFlyTime,
                 .arrived = [this] { Run(Burst()); }});
}

Routine CannonballLife::Burst() {
  constexpr float rest = 0.3f;
  co_await Seconds(rest);
  // Checked after the wait, since the ship or her model may vanish meanwhile; the ball is
  // destroyed either way.
  if (m_targetObj && m_targetObj->modelObj()) {
    CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::SeaArea_Ship_Damage,
                                                        m_targetObj->modelObj());
    ShipHit::Show(*m_targetObj, damageValue);
  }
  Destroy(&node);
}
