/*
 * Keeps what one cell knows: what stands on it, its distance to the open water and its neighbours.
 * The server's word enters through SetGridUnitType, which also makes or removes units, and the
 * map's path search reads the rest.
 */
#include "features/mini_games/catch_puzzle/CatchGrid.h"

#include "features/mini_games/catch_puzzle/CatchActionManager.h"
#include "features/mini_games/catch_puzzle/CatchUIGrid.h"

CatchGrid::CatchGrid(CatchMapManager& map, int row, int col, CatchUIGrid* uiGrid)
    : row(row), col(col), uiGrid(uiGrid), map(map) {}

void CatchGrid::ResetGrid() {
  type = CatchActionUnitType::NONE;
  value = notComputed;
  // Only lets go of the unit. Removing it is up to the unit manager, which has to be cleared
  // first.
  unit = nullptr;
  childList.clear();
}

void CatchGrid::SetGridUnitType(CatchActionUnitType newType) {
  using enum CatchActionUnitType;
  auto& units = CatchActionManager::Instance().Units();
  type = newType;
  if (newType == AI) {
    unit = units.CreateUnit(AI, *this);
    unit->ResetPostion();
    if (uiGrid) uiGrid->node.SetIndex(-1);
  } else if (newType == NAVY) {
    // At this value the cell can never win in GetMinGrid, which accepts only smaller ones.
    value = CatchMapManager::OBSTACLE_VALUE;
    // A cell sent twice as a mine keeps the one it has.
    if (!unit || unit->unitType != NAVY) unit = units.CreateUnit(NAVY, *this);
  } else if (newType == NONE) {
    // Only a mine is removed here. The runaway is merely forgotten by this cell, since it may
    // already stand on another.
    if (unit && unit->unitType == NAVY) units.RemoveUnit(*unit);
    unit = nullptr;
  }
}

std::vector<CatchGrid*> CatchGrid::GetAroundGrids() const {
  std::vector<CatchGrid*> around;
  // Places off the board are dropped: row 1, column 1 keeps only two neighbours, (1, 2) and (2,
  // 1).
  for (const auto& [otherRow, otherCol] : PlacesAround(row, col))
    if (CatchGrid* grid = map.GetGrid(otherRow, otherCol)) around.push_back(grid);
  return around;
}

std::vector<CatchGrid*> CatchGrid::GetAroundFreeGrids() const {
  auto around = GetAroundGrids();
  std::erase_if(around, [](const CatchGrid* grid) { return !grid->IsCanUse(); });
  return around;
}

CatchGrid* CatchGrid::GetMinGrid() const {
  CatchGrid* nearest = nullptr;
  int bound = CatchMapManager::OBSTACLE_VALUE;
  for (CatchGrid* grid : GetAroundFreeGrids()) {
    // The absolute value also rules out cells not computed yet, as -100 becomes 100 and fails the
    // bound. Among equals the first neighbour stays.
    if (std::abs(grid->value) >= bound) continue;
    nearest = grid;
    bound = grid->value;
  }
  return nearest;
}

// The first of equals wins, and the result is null when all neighbours are mined.
CatchGrid* CatchGrid::GetMaxFressSideGrid() const {
  const auto free = GetAroundFreeGrids();
  const auto roomiest =
      std::ranges::max_element(free, {}, [](const auto* g) { return g->GetAroundFreeGrids().size(); });
  return roomiest == free.end() ? nullptr : *roomiest;
}

int CatchGrid::GetChildBorderCount() const {
  // Counts only children the look-ahead search has put in the list, so it is 0 before that search.
  return static_cast<int>(std::ranges::count_if(childList, [](const CatchGrid* grid) { return grid->IsBorderGrid(); }));
}

bool CatchGrid::IsBorderGrid() const {
  return row == 1 || row == CatchMapManager::MAX_ROW || col == 1 || col == CatchMapManager::MAX_COL;
}

Vec2 CatchGrid::GetGridPos() const {
  constexpr float X = CatchMapManager::X_DISTANCE, Y = CatchMapManager::Y_DISTANCE;
  // Row 1, column 1 lies at (-330.8, 264.5). Row 2, column 1 is moved by 39 to (-291.8, 198.5).
  const float shift = row % 2 == 0 ? X / 2 : 0;
  return CatchMapManager::beginPos + Vec2{static_cast<float>(col) * X + shift, static_cast<float>(-row) * Y};
}
