/*
 * Carries out what the states of a monster ship decide, and takes in what the server says of her.
 * The constructor joins the server's record with the table row, and OnStart sets her cruising.
 * From then on her states call SailTo, FleeFrom and MonsterFire, while STUnitManager passes news
 * of damage and sinking to SetMonsterHp and Sink. Both tell the player's ship, if she is its
 * target.
 */
#include "features/sea_treasure/units/STMonsterUnit.h"

#include "base/Clock.h"
#include "features/sea_treasure/map/STCannonballLife.h"
#include "features/sea_treasure/map/STCommonMethod.h"
#include "features/sea_treasure/units/STUnitManager.h"
#include "features/sea_treasure/views/STMonsterUnitBehaviour.h"
#include "protocol/sea_treasure.h"
#include "queries/TableSeaTreasureBlo.h"
#include "scene/navigation/PathUtil.h"
#include "tables/Positions.h"

// The hull comes in hundredths: 45 becomes 0.45.
static float PartOf(int hp) { return static_cast<float>(hp) / 100; }

STMonsterUnit::STMonsterUnit(const msg::BoxInfo& told, MonsterShipType shipType,
                             const TableHideTreasurePositionPool& row, STObjBehaviourBase& view)
    : STUnitBase(STUnitType::Monster, told.positionId, view),
      shipType(shipType),
      ShipId(row.shipId),
      cruiseRedius(row.cruiseRedius),
      radarRedius(row.radarRedius),
      shellingRedius(row.shellingRedius),
      battlingRedius(row.battlingRedius),
      centerPos(CommonMethod::GetPosition(row.positionValue)),
      FightPower(told.fightPower),
      Scale(FieldOr(TableSeaTreasureBlo::GetTreasureTypeById(row.type), &TableHideTreasureType::modelScale, 1.f)),
      HpPercentage(PartOf(told.hp)),
      MoveSpeed(row.speed) {
  view.SetPosition(centerPos);
}

void STMonsterUnit::OnStart() {
  STUnitBase::OnStart();
  // Comes after the base call, which gives the view its data and loads it.
  Fsm.SwitchState(MonsterShipState::Cruise);
}

void STMonsterUnit::Sink() {
  // A second call must not enter Death again, which would start the death animation anew.
  if (IsSunk()) return;
  Fsm.SwitchState(MonsterShipState::Death);
  TellPlayer(nullptr);
}

void STMonsterUnit::SetMonsterHp(int hp) {
  HpPercentage = PartOf(hp);
  behaviourUnit->UpdateHeadSceneUI();
  // Selecting the same ship again changes no target, but it triggers the event, so listeners learn
  // of the new hull.
  TellPlayer(this);
}

// Of who is her target by now.
void STMonsterUnit::TellPlayer(STMonsterUnit* now) {
  auto* player = STUnitManager::Instance().GetPlayerUnit();
  if (player && player->targetUnit() == this) player->Select(now);
}

// At the player, however she turns.
void STMonsterUnit::MonsterFire() {
  const Vec3 ahead = Position() + Normalize(behaviourUnit->GetDirection()) * shellingRedius;
  STCannonballLife::Fire(*this, ahead, STUnitManager::Instance().GetPlayerUnit());
}

// The way is found anew where the goal has moved, or where something holds her up.
bool STMonsterUnit::SailTo(const TInt3& goal) {
  const TInt3 place(Position());
  // The exchange stores the new goal and hands back the old one for the comparison. Corners also
  // run out on arrival, so a further call with the same goal searches again.
  if (std::exchange(sailsTo, goal) != goal || corners.empty()) {
    corners.clear();
    PathUtil::Instance().FindPath(place, goal, corners);
  }
  if (corners.empty()) return false;
  const float seconds = TheClock().unscaledDelta;
  const TInt3 next = STCommonMethod::MovePoint(place, corners.front(), MoveSpeed, seconds, node);
  if (next == corners.front()) {
    corners.erase(corners.begin());
  } else if (next.IsEqualXZ(place)) {
    // She has not left her spot, so the way is dropped and the next call looks for another.
    corners.clear();
  }
  behaviourUnit->SailTo(Vec3(next), RotateSpeed * seconds);
  return true;
}

void STMonsterUnit::FleeFrom(const STPlayerUnit& player) {
  const float seconds = TheClock().unscaledDelta;
  Sail(Normalize(Position() - player.Position()) * (MoveSpeed * seconds), RotateSpeed * seconds, false);
}
