/*
 * Ties one cell of the board to its scene object and to whatever lies on it: a piece, obstacle,
 * chest, buff or marsh. InitGrid reads the server's first picture of the map, and the refresh
 * methods apply later changes to the same cell. Pieces are created through the unit manager, and
 * SetUnitHero links piece and cell in both directions.
 */
#include "features/war_chess/units/WCUnitGrid.h"

#include "base/Find.h"
#include "features/war_chess/units/WCBehaviourGrid.h"
#include "features/war_chess/units/WCBehaviourHero.h"
#include "features/war_chess/units/WCUnitManager.h"
#include "features/war_chess/WarChessBehaviourManager.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WarChessRoot.h"
#include "features/war_chess/WCCopyData.h"

using enum msg::WarChessUnitType;

static Vec3 PlaceOf(const AStarNode& node) {
  const WarChessMapManager& map = *WarChess().mapManager;
  // Columns run along positive x and rows along negative z: column 2, row 3 lies at beginPos plus
  // two widths in x and minus three heights in z. The map manager must have its sizes before cells
  // are built.
  return map.beginPos + Vec3{map.gridWidth * node.indexX, 0, -map.gridHeight * node.indexZ};
}

WCUnitGrid::WCUnitGrid(int gridId, AStarNode& node) : gridId(gridId), Node(node), position(PlaceOf(node)) {
  gridBehaviour =
      WarChess().behaviourManager->CreateBehaviour<WCBehaviourGrid>("Grid", *WarChess().warChessRoot->gridRoot);
  gridBehaviour->Init(*this);
}

WCUnitGrid::~WCUnitGrid() {
  // The behaviour manager can be gone before the cells are, and then there is nothing to remove
  // from.
  if (gridBehaviour && WarChess().behaviourManager) {
    WarChess().behaviourManager->RemoveBehaviour(gridBehaviour->bahaviourId);
  }
}

void WCUnitGrid::OnStart() { gridBehaviour->Load(); }

// A dead piece may still be linked to the cell, but it no longer occupies it.
bool WCUnitGrid::IsHaveHero() const { return hero && hero->IsAlive(); }

bool WCUnitGrid::IsHaveHeroInHeroList() const {
  return IsHaveHero() && std::ranges::count(WarChess().warChessData->heroList, hero->heroId) > 0;
}

// Null empties the cell but tells the former piece nothing; its own link stays as it was.
void WCUnitGrid::SetUnitHero(WCUnitHero* unit) {
  hero = unit;
  if (unit) unit->SetGrid(this);
}

// The record of a unit, where the server has sent one.
template <class Records>
static auto RecordOf(const Records& records, int64_t unitId) {
  return Find(records, [&](const auto& record) { return record.unit && record.unit->unitId == unitId; });
}

// The cell lists only what stands on it; the details lie in separate lists of the map and are
// matched by unit id. A piece or marsh without a record is passed over.
void WCUnitGrid::InitGrid(const msg::WarChessGrid& data) {
  const msg::WarChessMap& map = *WarChess().warChessData->mapData;
  for (const auto& unit : data.unitData) {
    switch (unit->unitType) {
      case UNIT_HERO:
      case UNIT_ENEMY:
      case UNIT_NPC: {
        const auto& records = unit->unitType == UNIT_HERO    ? map.heros
                              : unit->unitType == UNIT_ENEMY ? map.enemy
                                                             : map.npc;
        if (const auto record = RecordOf(records, unit->unitId)) PlaceNewHero(*record);
        break;
      }
      case UNIT_BLOCK:
        SetObstacleState(true);
        gridBehaviour->SetData(*unit);
        break;
      case UNIT_CHEST:
        chest = RecordOf(map.chestDatass, unit->unitId);
        gridBehaviour->SetData(*unit);
        break;
      case UNIT_BUFF:
        buff = RecordOf(map.buffDatass, unit->unitId);
        gridBehaviour->SetData(*unit);
        break;
      case UNIT_MARSH:
        // Extra walking cost for the path search, never below zero: a val of 3 adds 3, and -2 adds
        // 0.
        if (const auto marsh = RecordOf(map.marshDatass, unit->unitId)) Node.costGExtra = std::max(marsh->val, 0);
        break;
      default: break;
    }
  }
}

// Does not call OnStart, so whoever adds a piece to a running board has to do that, as RefreshGrid
// does.
void WCUnitGrid::PlaceNewHero(const msg::WarChessHeroData& data) {
  WCUnitHero& made = WarChess().unitManager->CreateHero();
  made.Init(data, *this);
  SetUnitHero(&made);
}

// Puts a hero on the cell by hero id, with no server record. An id below 1 clears the cell, a
// different id turns the present piece into that hero, and the same id only renews the link.
void WCUnitGrid::CreateGridHero(int heroId, bool isResLoaded) {
  auto& units = *WarChess().unitManager;
  if (heroId < 1) {
    // Removed while the cell still points to it; the link is cleared afterwards.
    if (hero) units.RemoveItem(*hero);
    return SetUnitHero(nullptr);
  }
  if (!hero) {
    WCUnitHero& made = units.CreateHero();
    made.InitTemp(heroId, *this);
    // Started here only if the resources are already loaded.
    if (isResLoaded) made.OnStart();
    return SetUnitHero(&made);
  }
  if (hero->heroId != heroId) {
    hero->InitTemp(heroId, *this);
    hero->OnHeroChange();
  }
  SetUnitHero(hero);
}

void WCUnitGrid::RefreshGrid(msg::Ref<msg::WarChessChestData> data) {
  constexpr int closed = 0, opened = 2, opens = 1;
  // A missing record gives -1, which matches neither state, so a chest first heard of as opened
  // plays no opening.
  const auto stateOf = [](const auto& record) { return record && record->unit ? int{record->unit->unitState} : -1; };
  // Only the step from closed to opened plays the opening. It is compared before the new record
  // replaces the old one below.
  if (stateOf(chest) == closed && stateOf(data) == opened) gridBehaviour->SetChestState(opens);
  chest = std::move(data);
}

void WCUnitGrid::RefreshGrid(const msg::WarChessHeroData& data) {
  // A piece already known is updated and brought to this cell, not created twice. The record must
  // carry its unit, as the id is read from it.
  if (WCUnitHero* known = WarChess().unitManager->GetHero(data.unit->unitId)) {
    known->SetData(data);
    return SetUnitHero(known);
  }
  PlaceNewHero(data);
  // PlaceNewHero has just set hero, so it cannot be null here.
  hero->OnStart();
}

void WCUnitGrid::RefreshGrid(const msg::WarChessGrid& data) {
  constexpr int cleared = 2;
  for (const auto& unit : data.unitData) {
    // Only blocks that have been cleared matter; other units in the message are left to the other
    // refresh methods.
    if (unit->unitType != UNIT_BLOCK || unit->unitState != cleared) continue;
    SetObstacleState(false);
    gridBehaviour->UnLoadBlockModel();
  }
}

void WCUnitGrid::RefreshGridHero(const msg::WarChessHeroData& data) {
  if (!hero) return;
  // Starts the present piece afresh from the record instead of making a new one; an empty cell
  // ignores the call.
  hero->Init(data, *this);
  SetUnitHero(hero);
}
