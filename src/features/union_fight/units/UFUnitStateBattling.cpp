/*
 * Shows a ship in battle, either circling with a rival ship or lying side on to a fortress. Enter
 * fades the ship in and hands over to Update, which looks up the target and chooses by its kind.
 * Two ships share one circle and fire after a delay, while against a fortress the effect starts at
 * once. Leave ends the ship's own effect and lets go of the target.
 */
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/units/UFUnitStates.h"
#include "features/union_fight/views/movement/UFBattleMovingBehaviour.h"
#include "features/union_fight/views/movement/UFRouteMovingBehaviour.h"
#include "features/union_fight/views/UnionFightFortressBehaviour.h"
#include "features/union_fight/views/UnionFightPlayerBehaviour.h"
#include "protocol/union_sea_fight.h"
#include "tables/TableConfig.h"

using BattleView = UnionFightPlayerBehaviour;

void UFUnitStateBattling::Enter() {
  Appear();
  Update();
}

void UFUnitStateBattling::Update() {
  auto* ship = Ship();
  auto* view = ShipView();
  if (!ship || !view || !Info().battlingInfo) return;
  const auto& battle = *Info().battlingInfo;
  ship->currentFortressUid = battle.targetFortressUid;
  const auto& units = UnionFightBattleCtrl::Instance().unitManager;
  auto* target = units ? units->GetItem<UnionFightUnit>(battle.targetUid) : nullptr;
  // A uid that finds no unit leaves the earlier target in place.
  if (target) ship->BattleTargetObj = target;
  if (auto* rival = dynamic_cast<UnionFightPlayer*>(target)) {
    // A ship already in Battle style keeps its circle. Setting it up again on a later update would
    // reset its progress and start another delayed opening of fire.
    if (rival->playerBhr && view->MovingStyle != UnionFightPlayerMovingStyle::Battle) {
      CircleAround(*view, *rival->playerBhr);
    }
    if (ship->IsOwn()) rival->SetHpVisible(true);
  } else if (auto* fortress = dynamic_cast<UnionFightFortress*>(target)) {
    TurnSideTo(*view, *fortress);
  }
  view->SetMoveState(UnionFightShipMoveStateEnum::Stand);
}

static float SailingSpeed(const BattleView& view) {
  const auto* moving = view.node.Get<UFRouteMovingBehaviour>();
  return moving ? moving->RouteLogic().Speed() : 0;
}

static bool IsInBattle(const BattleView& view) {
  const auto* ship = dynamic_cast<UnionFightUnit*>(view.LogicObj.Get());
  return ship && ship->State() == msg::USFUnitStateType::USF_UNIT_STATE_BATTLING;
}

// Either view may be gone or out of battle once the delay is over, so handles are held and each
// side is checked after the wait, not before it. One side can open fire without the other.
static Routine BeginFire(Handle<BattleView> view, Handle<BattleView> target, float delay) {
  co_await Seconds(delay);
  for (const auto& side : {view, target}) {
    if (side && IsInBattle(*side)) side->SetBattlingEffect(true);
  }
}

// Both sail round the point between them, the target always opposite. They open fire when they have reached the circle.
void UFUnitStateBattling::CircleAround(BattleView& view, BattleView& target) const {
  constexpr float headStart = 1 / 24.f, calmer = 0.75f, extraDelay = 0.25f;
  auto *own = view.node.Get<UFBattleMovingBehaviour>(), *other = target.node.Get<UFBattleMovingBehaviour>();
  if (!own || !other) return;
  const Vec3 here = view.GetPosition(), there = target.GetPosition();
  const float radius = TableConfig::unionFightDefaultBattleMovingAreaRadius;
  const auto setUp = [&](UFBattleMovingBehaviour& moving, const BattleView& ship) {
    moving.SetMovingActive(true);
    moving.SetBattleMovingActive(true);
    moving.SetMoveSpeed(SailingSpeed(ship));
    moving.SetBattleMoveSpeed(TableConfig::unionFightDefaultBattleMovingSpeed);
    moving.SetRotateSpeed(TableConfig::unionFightDefaultShipRotateSpeed * calmer);
    moving.SetCurrPos(ship.GetPosition(), false);
    moving.SetCurrDir(ship.GetDirection(), false);
    moving.SetMoveStyle(UFMovingStyle::MoveAndRotate);
    // Both ships get the same centre, halfway between their places at this moment, and the same
    // radius.
    moving.SetBattleArea(Lerp(here, there, 0.5f), radius);
  };
  view.SetMoveStyle(UnionFightPlayerMovingStyle::Battle);
  setUp(*own, view);
  // The attacker leads and so follows nobody; the target takes its progress from the attacker. The
  // head start is added to the progress found from the attacker's place, so that call has to come
  // first.
  own->SetSyncProgressBhr(nullptr);
  own->SetCurrProgressByPos(here);
  own->SetCurrProgress(own->CurrProgress() + headStart);
  setUp(*other, target);
  other->SetSyncProgressBhr(own);

  // Both ships close the gap between them, so their speeds add up. At distance 100 with radius 20
  // the gap is 60; speeds 10 and 5 make that 4 seconds, and fire opens after 4.25. Ships that are
  // already near enough, or both without speed, wait only the extra 0.25.
  const float gap = Distance(here, there) - 2 * radius, speed = SailingSpeed(view) + SailingSpeed(target);
  const float approach = gap > 0 && speed > 0 ? gap / speed : 0;
  UnionFightBattleCtrl::Instance().Run(BeginFire(view, target, approach + extraDelay));
}

void UFUnitStateBattling::TurnSideTo(BattleView& view, const UnionFightFortress& target) const {
  view.SetMoveStyle(UnionFightPlayerMovingStyle::Battle);
  auto* moving = view.node.Get<UFBattleMovingBehaviour>();
  if (moving && target.fortressBhr) {
    const Vec3 here = view.GetPosition();
    moving->SetMovingActive(true);
    moving->SetBattleMovingActive(false);
    moving->SetSyncProgressBhr(nullptr);
    moving->SetMoveSpeed(TableConfig::unionFightDefaultMovingSpeed);
    moving->SetRotateSpeed(TableConfig::unionFightDefaultShipRotateSpeed);
    moving->SetBattleMoveSpeed(TableConfig::unionFightDefaultBattleMovingSpeed);
    moving->SetCurrPos(here, true);
    moving->SetCurrDir(view.GetDirection(), true);
    // The destination is where the ship already is, so only the turn is left to do.
    moving->SetDestPos(here);
    moving->SetMoveStyle(UFMovingStyle::MoveThenRotate);
    // The direction to the fortress is turned a quarter about the y axis, which brings the ship's
    // side to it instead of its bow.
    moving->SetDestDir(Quat::Euler({0, -90, 0}) * Normalize(target.fortressBhr->GetPosition() - here));
  }
  view.SetBattlingEffect(true);
}

void UFUnitStateBattling::Leave() {
  auto* ship = Ship();
  if (!ship) return;
  if (auto* view = ShipView()) view->SetBattlingEffect(false);
  // The exchange empties the target whatever its kind. The cast gives null for a fortress, so only
  // a rival ship has its health bar hidden, and only by the player's own ship.
  auto* rival = dynamic_cast<UnionFightPlayer*>(std::exchange(ship->BattleTargetObj, nullptr).Get());
  if (rival && ship->IsOwn()) rival->SetHpVisible(false);
}
