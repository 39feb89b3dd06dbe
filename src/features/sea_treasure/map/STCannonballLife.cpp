/*
 * Flies a shell from a ship to a unit or to a point on the water, and on landing plays an effect
 * and tells the server of a hit. Fire makes the ball as an effect and passes it to ShellFlight,
 * which gets Land as its arrival callback. Land chooses between hit and spray, and ReportHit
 * decides whether a message goes out.
 */
#include "features/sea_treasure/map/STCannonballLife.h"

#include "features/sea_treasure/map/STCommonMethod.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "features/sea_treasure/units/STUnitManager.h"
#include "framework/effects/CommonEffectManager.h"
#include "scene/movers/ShellFlight.h"
#include "tables/TableConfig.h"

using enum CommonEffectResId;

static void PlayAt(CommonEffectResId effect, Node* anchor, const Vec3& place) {
  CommonEffectManager::Instance().PlayEffectImmediate(effect, anchor,
                                                      [place](Node* made) { made->SetPosition(place); });
}

void STCannonballLife::Fire(const STUnitBase& from, const Vec3& aim, STUnitBase* target) {
  // One of the two ids is 0, so the sum is the other ship's id: 0 + 7 when the player fires at
  // ship 7, 7 + 0 when ship 7 fires at the player.
  const int other = from.PositionId + (target ? target->PositionId : 0);  // the player's ship has none
  const auto fly = [start = from.Position(), aim, target = Handle(target), other](Node* ball) {
    auto& shell = ball->GetOrAdd<STCannonballLife>();
    shell.m_targetUnit = target;
    shell.positionId = other;
    ball->SetPosition(start);
    ball->GetOrAdd<ShellFlight>().Shoot({.target = target ? target->behaviourUnit->_actorRoot.Get() : nullptr,
                                         .aim = target ? Vec3() : aim,
                                         .seconds = TableConfig::hideTreasureFireFlyTime,
                                         .arrived = {&shell, &STCannonballLife::Land}});
  };
  auto& effects = CommonEffectManager::Instance();
  effects.PlayEffectImmediate(SeaTreasure_Fire_Cannonball, effects.SceneRoot(), fly);
}

void STCannonballLife::Land() {
  // Asked again on landing, because the target may have gone during the flight; the shell then
  // ends as a miss.
  if (m_targetUnit) {
    PlayAt(SeaTreasure_Ship_Damage, m_targetUnit->behaviourUnit->_buffEffectAnchor, m_targetUnit->Position());
    ReportHit();
  } else {
    PlayAt(SeaTreasure_SeaSurface_Spray, CommonEffectManager::Instance().SceneRoot(), node.Position());
  }
  // Must stay last: the ball's position is read above, and this component sits on the ball.
  Destroy(&node);
}

// Who fights side by side, or sinks, does not feel it.
void STCannonballLife::ReportHit() {
  auto& game = SeaTreasureCtrl::Instance();
  if (const auto* player = dynamic_cast<STPlayerUnit*>(m_targetUnit.Get())) {
    // The flag tells which side was hit: false for the player's ship, true below for a monster.
    if (player->IsFree()) game.SendHideTreasureFire(false, positionId);
    return;
  }
  auto* monster = dynamic_cast<STMonsterUnit*>(m_targetUnit.Get());
  if (!monster || monster->IsSunk() || monster->State() == MonsterShipState::Battling) return;
  STCommonMethod::BreakSearch();
  game.SendHideTreasureFire(true, positionId);
  const bool isPeaceful = monster->shipType == MonsterShipType::Corsair || monster->shipType == MonsterShipType::Boss;
  // Only a cruising Corsair or Boss is provoked into following; other types and states stay as
  // they are.
  if (isPeaceful && monster->State() == MonsterShipState::Cruise) monster->Fsm.SwitchState(MonsterShipState::Follow);
}
