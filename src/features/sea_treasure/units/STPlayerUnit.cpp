/*
 * Turns the stick, the buttons and the server's news into movement, a target and a state of the
 * player's ship. Steer and SailTo only note a direction or a course; the Moving state then calls
 * PlayerMove in each frame to sail it. Fights pass through EnemyQueue: whoever starts one puts the
 * enemy there and switches to Battling, which takes the oldest, and EndBattle goes on to the next
 * or to rest. The target is held apart from the queue, and each selection triggers an event.
 */
#include "features/sea_treasure/units/STPlayerUnit.h"

#include "base/Clock.h"
#include "data/player/Me.h"
#include "data/player/PlayerData.h"
#include "features/sea_treasure/Events.h"
#include "features/sea_treasure/map/STCommonMethod.h"
#include "features/sea_treasure/units/STUnitManager.h"
#include "features/sea_treasure/views/STPlayerUnitBehaviour.h"
#include "framework/events/EventManager.h"
#include "scene/navigation/PathUtil.h"
#include "tables/TableHideTreasureShipPool.h"

using enum MonsterShipType;
using enum OperationStatus;

static OperationStatus StatusFor(const STMonsterUnit& monster) {
  return monster.shipType == Treasurement ? Plunder : Battle;
}

STPlayerUnit::STPlayerUnit(const Vec3& place, int hp, int maxHp, const TableHideTreasureShipPool& row,
                           STPlayerUnitBehaviour& view)
    : STUnitBase(STUnitType::Player, 0, view),
      ShipId(row.shipId),
      MoveSpeed(row.speed),
      radarRedius(row.radarRedius),
      shellingRedius(row.shellingRedius),
      battlingRedius(row.battlingRedius),
      CanBeFound(row.canBeFound == 1),
      FightPower(Me().PlayerFightPoint()),
      unitPBehaviour(view),
      _currentHP(hp),
      _maxHp(maxHp) {
  view.SetPosition(place);
}

void STPlayerUnit::OnStart() {
  STUnitBase::OnStart();
  Fsm.SwitchState(_currentHP > 0 ? PlayerShipState::Motionless : PlayerShipState::Death);
}

// The stick.

void STPlayerUnit::Steer(const Vec3& direction) {
  course.clear();
  MoveDirection = Normalize(direction);
  // A search is broken off only when she sets out, not at each further move of the stick.
  if (!std::exchange(IsMoving, true)) STCommonMethod::BreakSearch();
  if (State() == PlayerShipState::Motionless) Fsm.SwitchState(PlayerShipState::Moving);
}

void STPlayerUnit::LetGo() {
  IsMoving = false;
  course.clear();
}

void STPlayerUnit::SailTo(const Vec3& place, Callback<void()> arrived) {
  if (!IsFree()) return;
  // Steer has to come first, because it clears the course that is filled below.
  Steer(place - Position());
  PathUtil::Instance().FindPath(TInt3(Position()), TInt3(place), course);
  // Where no way is found she heads straight for the place, and PlayerMove gives up once land
  // stops her.
  if (course.empty()) course = {TInt3(place)};
  onArrival = std::move(arrived);
}

void STPlayerUnit::FollowCourse() {
  constexpr float near = 0.5f;
  while (!course.empty()) {
    Vec3 way = Vec3(course.front()) - Position();
    way.y = 0;
    if (Length(way) > near) {
      MoveDirection = Normalize(way);
      return;
    }
    course.erase(course.begin());
  }
  LetGo();
  // The callback is taken out before it runs, so it may call SailTo and set a new one without
  // losing it.
  std::exchange(onArrival, {})();
}

float STPlayerUnit::PlayerMove() {
  const bool steersHerself = !course.empty();
  if (steersHerself) FollowCourse();
  constexpr float longestFrame = 0.1f;
  // A long frame must not make her leap: at speed 10, a frame of 0.4 seconds moves her 1 unit and
  // not 4.
  const float seconds = std::min(TheClock().delta, longestFrame);
  const float sailed = Sail(MoveDirection * (MoveSpeed * seconds), RotateSpeed * seconds, true);
  if (steersHerself && sailed == 0) LetGo();  // land lies between
  return sailed;
}

// Whom the player is after.

void STPlayerUnit::Select(STMonsterUnit* unit) {
  _targetUnit = unit;
  EventManager::TriggerEvent(CommonEvent::ST_SELECT_TARGET);
}

void STPlayerUnit::SetTargetUnit(STMonsterUnit& unit) {
  // Treasure ships can only be plundered from close by, so they are not selected from farther off.
  // The limit itself is out of reach.
  const float reach = unit.shipType == Treasurement ? battlingRedius : shellingRedius;
  if (!unit.IsSunk() && DistanceTo(unit) < reach) Select(&unit);
}

void STPlayerUnit::AutoSelectTargetUnit(OperationStatus opera) {
  Select(STUnitManager::Instance().Nearest(*this, shellingRedius, [opera](const STMonsterUnit& monster) {
    // Both sides must agree: Plunder accepts treasure ships alone, and the other two accept
    // everything else.
    return !monster.IsSunk() && (monster.shipType == Treasurement) == (opera == Plunder);
  }));
}

// With radii of 3 and 8, a corsair at 5 stays selected and may be shelled, while a treasure ship
// at 5 is dropped. Without a target the nearest ship within 3 decides, but is not selected.
OperationStatus STPlayerUnit::CheckOperationStatus() {
  if (!_targetUnit) {
    const auto* nearest = STUnitManager::Instance().Nearest(*this, battlingRedius);
    return nearest ? StatusFor(*nearest) : Cannonade;
  }
  const float distance = DistanceTo(*_targetUnit);
  if (distance < battlingRedius) return StatusFor(*_targetUnit);
  if (distance >= shellingRedius || _targetUnit->shipType == Treasurement) Select(nullptr);
  return Cannonade;
}

// The buttons.

void STPlayerUnit::OnStartFire() {
  STCommonMethod::BreakSearch();
  if (!_targetUnit) AutoSelectTargetUnit(Cannonade);
  unitPBehaviour->StartFire(_targetUnit);
}

void STPlayerUnit::StartFight(OperationStatus opera) {
  if (!IsFree()) return;  // she fights already, or is a wreck
  STCommonMethod::BreakSearch();
  // The operation only matters here: a target already chosen is kept, whatever its type.
  if (!_targetUnit) AutoSelectTargetUnit(opera);
  if (!_targetUnit || _targetUnit->IsSunk()) return;
  // The queue must be filled before the player's switch, as Battling looks there on entering.
  EnemyQueue.push_back(_targetUnit);
  _targetUnit->Fsm.SwitchState(MonsterShipState::Battling);
  Fsm.SwitchState(PlayerShipState::Battling);
}

void STPlayerUnit::EndBattle() {
  // The call may come when the fight is already over, and must not pull her out of another state.
  if (State() != PlayerShipState::Battling) return;
  std::erase_if(EnemyQueue, [](const auto& enemy) { return !enemy || enemy->IsSunk(); });
  // Battling is entered anew so that its Enter takes the next enemy.
  Fsm.SwitchState(EnemyQueue.empty() ? PlayerShipState::Motionless : PlayerShipState::Battling);
}

// The hull.

void STPlayerUnit::SetPlayerHp(int hp, int maxHp) {
  _currentHP = hp;
  _maxHp = maxHp;
  unitPBehaviour->UpdateHeadSceneUI();
  if (hp <= 0 && !IsSunk()) Fsm.SwitchState(PlayerShipState::Death);
}

void STPlayerUnit::OnPlayerRevive(const Vec3& place, int hp, int maxHp) {
  unitPBehaviour->SetPosition(place);
  _currentHP = hp;
  _maxHp = maxHp;
  unitPBehaviour->UpdateHeadSceneUI();
  // IsSunk reads the state, so it has to be asked before the switch below.
  if (IsSunk()) unitPBehaviour->Return();
  Fsm.SwitchState(PlayerShipState::Motionless);
}
