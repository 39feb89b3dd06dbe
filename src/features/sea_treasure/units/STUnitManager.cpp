/*
 * Owns the units of the treasure map and finds them by place or distance. CreateObj and CreatePObj
 * look up the table row, make the view, build the unit and only then start it. The server's news
 * of a ship goes through Apply to the monster concerned. Pointers handed out stay valid until the
 * unit is destroyed or ClearUnit runs, so whoever keeps one longer needs a handle.
 */
#include "features/sea_treasure/units/STUnitManager.h"

#include "base/Log.h"
#include "features/sea_treasure/map/SeaTreasureManager.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "features/sea_treasure/views/STPlayerUnitBehaviour.h"
#include "features/union_fight/managers/PlaceCopy.h"
#include "queries/TableSeaTreasureBlo.h"
#include "tables/Positions.h"

// The server's numbers for ships are not those of `MonsterShipType`.
static std::optional<MonsterShipType> ShipTypeOf(int boxType) {
  switch (boxType) {
    case msg::BoxType::BAOZANG: return MonsterShipType::Treasurement;
    case msg::BoxType::HAIDAO: return MonsterShipType::Corsair;
    case msg::BoxType::XUNLUO: return MonsterShipType::PatrolBoat;
    case msg::BoxType::BOSS: return MonsterShipType::Boss;
    // An unknown number gives no type, and CreateObj then makes nothing unless it is a chest.
    default: return {};
  }
}

template <class T = STObjBehaviourBase>
static T* MakeView(const char* kind) {
  Node* made = PlaceCopy(fmt::format("restobundle/SeaTreasure/SeaTreasureObj/SeaTreasure_{}", kind),
                         &SeaTreasureManager::Instance().ActorRoot());
  T* view = made ? made->Get<T>() : nullptr;
  if (!view) Log::Error("the treasure map has no template for a {}", kind);
  // The copy already hangs in the scene, so it is removed when it lacks the component asked for.
  if (made && !view) DestroyNow(made);
  return view;
}

template <class Units>
static auto* ById(const Units& units, int positionId) {
  const auto found = std::ranges::find(units, positionId, [](const auto& unit) { return unit->PositionId; });
  return found == units.end() ? nullptr : found->get();
}

STMonsterUnit* STUnitManager::GetMonsterUnitById(int positionId) const { return ById(unitMList, positionId); }
STBoxUnit* STUnitManager::GetBoxUnitById(int positionId) const { return ById(unitBoxList, positionId); }

STMonsterUnit* STUnitManager::Nearest(const STPlayerUnit& player, float reach,
                                      const std::function<bool(const STMonsterUnit&)>& suits) const {
  STMonsterUnit* nearest = nullptr;
  for (const auto& monster : unitMList) {
    const float distance = player.DistanceTo(*monster);
    if (distance >= reach || (suits && !suits(*monster))) continue;
    // The reach shrinks to each ship found, so only a nearer one can replace it. With a reach of 8
    // and ships at 6, 7 and 4, the first is taken, the second refused and the third taken. Of two
    // equally near, the earlier in the list stays.
    reach = distance;
    nearest = monster.get();
  }
  return nearest;
}

STUnitBase* STUnitManager::CreateObj(const msg::BoxInfo& info) {
  const bool isChest = info.boxType >= msg::BoxType::DIJIBOX && info.boxType <= msg::BoxType::GAOJIBOX;
  const auto shipType = ShipTypeOf(info.boxType);
  if (!isChest && !shipType) return nullptr;
  // The row is looked up before the view is made, so a failure here leaves no node behind.
  const auto* row = TableSeaTreasureBlo::GetTreasurePositionPoolById(info.positionId);
  if (!row) {
    Log::Error("the treasure map has no place {}", int{info.positionId});
    return nullptr;
  }
  auto* view = MakeView(isChest ? "Box" : "Monster");
  if (!view) return nullptr;
  STUnitBase* unit;
  if (isChest) {
    unit = unitBoxList.emplace_back(std::make_unique<STBoxUnit>(info.positionId, STBoxType{int{info.boxType}}, *view))
               .get();
    // A chest is placed here, whereas a monster ship places herself in her constructor.
    view->SetPosition(CommonMethod::GetPosition(row->positionValue));
  } else {
    unit = unitMList.emplace_back(std::make_unique<STMonsterUnit>(info, *shipType, *row, *view)).get();
  }
  // OnStart is virtual and uses the finished unit, so it cannot move into the base constructor. By
  // now the unit is also in its list and can be found there.
  unit->OnStart();
  return unit;
}

STPlayerUnit* STUnitManager::CreatePObj(const Vec3& place, int hp, int maxHp) {
  auto& game = SeaTreasureCtrl::Instance();
  // During a search the formation is left aside and GetShipId decides, as it also does when there
  // is no formation.
  const auto formation = game.IsSearch() ? nullptr : game.Formation();
  const int shipId = formation ? int{formation->shipId} : game.GetShipId();
  const auto* row = TableSeaTreasureBlo::GetTreasureShipPoolById(shipId);
  if (!row) {
    Log::Error("the treasure map has no ship {}", shipId);
    return nullptr;
  }
  auto* view = MakeView<STPlayerUnitBehaviour>("Player");
  if (!view) return nullptr;
  playerUnit = std::make_unique<STPlayerUnit>(place, hp, maxHp, *row, *view);
  playerUnit->OnStart();
  return playerUnit.get();
}

void STUnitManager::DestroyBoxUnit(const STBoxUnit& box) {
  std::erase_if(unitBoxList, [&](const auto& unit) { return unit.get() == &box; });
}

// Finds her by address, not by place. The unit and its view are gone afterwards, and so is the
// reference passed in.
void STUnitManager::DestroyMonsterUnit(const STMonsterUnit& monster) {
  std::erase_if(unitMList, [&](const auto& unit) { return unit.get() == &monster; });
}

void STUnitManager::ClearUnit() {
  unitMList.clear();
  unitBoxList.clear();
  playerUnit = nullptr;
}

// Answers the ship only if she is still afloat after the news. An unknown place, a ship already
// sinking and one that sinks now all give null, and a dead ship's hp is not read.
STMonsterUnit* STUnitManager::Apply(const msg::HideTreasureStateUpdate& state) {
  STMonsterUnit* monster = GetMonsterUnitById(state.positionId);
  if (!monster || monster->IsSunk()) return nullptr;
  if (state.dead) {
    monster->Sink();
    return nullptr;
  }
  monster->SetMonsterHp(state.hp);
  return monster;
}

// The lists are walked directly, so visit must not create or destroy units.
void STUnitManager::TriggerObjScanAll(const std::function<void(const STUnitBase&)>& visit) const {
  for (const auto& monster : unitMList) visit(*monster);
  for (const auto& box : unitBoxList) visit(*box);
  if (playerUnit) visit(*playerUnit);
}
