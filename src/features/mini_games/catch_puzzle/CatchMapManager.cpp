/*
 * Builds the board and picks the runaway's next cell. Each free cell gets its number of steps to
 * the rim, where rim cells are 0 and mines 100, and a route is a chain of neighbours whose values
 * fall to 0. GetNextGrid computes the values afresh, checks that such a chain exists and steps
 * along it, or else heads for the roomiest neighbour.
 */
#include "features/mini_games/catch_puzzle/CatchMapManager.h"

#include "base/AnyOf.h"
#include "base/Random.h"
#include "features/mini_games/catch_puzzle/CatchActionManager.h"
#include "features/mini_games/catch_puzzle/CatchUIGrid.h"
#include "protocol/catch_action.h"

void CatchMapManager::InitMap() {
  // The 81 cells are made once and reused by later games. They must be added row by row, as At
  // finds them by index.
  const bool isNew = mapGrids.empty();
  for (int row = 1; isNew && row <= MAX_ROW; ++row) {
    for (int col = 1; col <= MAX_COL; ++col) {
      CatchUIGrid* view = CreateUIGrid();
      auto& grid = mapGrids.emplace_back(std::make_unique<CatchGrid>(*this, row, col, view));
      if (view) view->Init(*grid);
    }
  }
  for (const auto& grid : mapGrids) grid->ResetGrid();
  // On the empty board this gives the middle cell, row 5 and column 5, a value of 4.
  CalculateGridValue();
}

void CatchMapManager::UnInit() {
  // These are bare pointers into the cells freed below, so they go first.
  tempGrids.clear();
  // The views are destroyed while the cells still exist, because only the cells hold the handles
  // to them.
  for (const auto& grid : mapGrids)
    if (grid->uiGrid) Destroy(&grid->uiGrid->node);
  mapGrids.clear();
}

CatchUIGrid* CatchMapManager::CreateUIGrid() {
  const auto& make = CatchActionManager::Instance().gridPref;
  return make ? &make() : nullptr;
}

// Takes places counted from 1 and turns them into indices from 0. Before InitMap it finds nothing.
CatchGrid* CatchMapManager::GetGrid(int row, int col) const {
  const bool isThere = !mapGrids.empty() && row >= 1 && row <= MAX_ROW && col >= 1 && col <= MAX_COL;
  return isThere ? &At(row - 1, col - 1) : nullptr;
}

void CatchMapManager::CalculateValue(CatchGrid& grid) {
  if (!grid.IsCanUse()) {
    grid.value = OBSTACLE_VALUE;
  } else if (grid.IsBorderGrid()) {
    grid.value = 0;
  } else if (const CatchGrid* nearest = grid.GetMinGrid()) {
    grid.value = nearest->value + 1;
  }
}

// From each corner once, so that the distances spread over the whole board.
void CatchMapManager::CalculateGridValue() {
  // One bound serves for rows and columns, and indices are swapped below, so the board must be
  // square.
  constexpr int last = MAX_ROW - 1;
  // A value is taken from neighbours as they stand, so one sweep carries distances mainly in its
  // own direction. Each step handles a cell and its mirror image across a diagonal.
  const auto both = [this](int a, int b, int c, int d) { CalculateValue(At(a, b)), CalculateValue(At(c, d)); };
  for (int i = 0; i <= last; ++i)
    for (int j = 0; j <= last; ++j) both(i, j, j, i);
  for (int i = 0; i <= last; ++i)
    for (int j = last; j >= 0; --j) both(i, j, last - j, last - i);
  for (int i = 0; i <= last; ++i)
    for (int j = 0; j <= last; ++j) both(last - i, j, last - j, i);
  for (int i = 0; i <= last; ++i)
    for (int j = last; j >= 0; --j) both(last - i, j, j, last - i);
}

void CatchMapManager::UpdateGridValue(const std::vector<msg::Ref<msg::CatchActionCell>>& cells) {
  for (const auto& cell : cells)
    if (CatchGrid* grid = GetGrid(cell->y, cell->x)) UpdateGridValue(*grid);
}

void CatchMapManager::UpdateGridValue(CatchGrid& grid) {
  if (!grid.IsCanUse() || grid.IsBorderGrid()) return;
  const CatchGrid* nearest = grid.GetMinGrid();
  // A cell freed from a mine still has 100; beside a neighbour of 2 it becomes 3. A value already
  // below the nearest neighbour's is left alone.
  if (nearest && grid.value >= nearest->value) grid.value = nearest->value + 1;
}

bool CatchMapManager::IsHaveExit(const CatchGrid& currGrid, const CatchGrid& AIGrid) const {
  if (currGrid.IsBorderGrid()) return true;
  const CatchGrid* next = currGrid.GetMinGrid();
  // The runaway's own cell counts as free, so it could be the nearest one. Then another neighbour
  // with the same value has to take its place, or there is no exit.
  if (next == &AIGrid) {  // it would not turn back
    const auto free = currGrid.GetAroundFreeGrids();
    const auto other = std::ranges::find_if(
        free, [&](const CatchGrid* grid) { return grid != &AIGrid && grid->value == next->value; });
    next = other == free.end() ? nullptr : *other;
  }
  if (!next) return false;
  std::vector<const CatchGrid*> frontier{&currGrid};
  // If the nearest neighbour is 2, cells of 2, 1 and 0 must be reached in turn. One missing level
  // means the chain is broken by mines.
  for (int value = next->value; value >= 0; --value) {
    const auto reached = GetAroundGridsByValue(frontier, value);
    if (reached.empty()) return false;
    // Two cells of the frontier can share a neighbour, and the set keeps it from being followed
    // twice.
    const std::set<const CatchGrid*> once(reached.begin(), reached.end());
    frontier.assign(once.begin(), once.end());
  }
  return true;
}

std::vector<CatchGrid*> CatchMapManager::GetAroundGridsByValue(const std::vector<const CatchGrid*>& gridList,
                                                               int value) {
  std::vector<CatchGrid*> found;
  for (const CatchGrid* grid : gridList)
    std::ranges::copy_if(grid->GetAroundFreeGrids(), std::back_inserter(found),
                         [=](const CatchGrid* other) { return other->value == value; });
  return found;
}

CatchGrid* CatchMapManager::GetNextMinGrid(const CatchGrid& currGrid, int minValue, const CatchGrid& AIGrid) const {
  auto candidates = GetAroundGridsByValue({&currGrid}, minValue);
  // Being nearest is not enough: a neighbour from which no chain reaches the rim is dropped.
  std::erase_if(candidates, [&](const CatchGrid* grid) { return !IsHaveExit(*grid, AIGrid); });
  return candidates.empty() ? nullptr : AnyOf(candidates);
}

CatchGrid* CatchMapManager::GetNextGrid(const CatchGrid& current) {
  constexpr float chanceOfTwoCells = 0.1f;
  // Mines laid since the last move have made the old distances wrong.
  CalculateGridValue();
  const auto onTheWay = [&](const CatchGrid& from) {
    const CatchGrid* nearest = from.GetMinGrid();
    return nearest ? GetNextMinGrid(from, nearest->value, current) : nullptr;
  };
  CatchGrid* next = IsHaveExit(current, current) ? onTheWay(current) : nullptr;
  // Without a way out it goes where most room is left. Null means every neighbour is mined, and
  // the caller then returns the turn to the player.
  if (!next) return current.GetMaxFressSideGrid();
  // Stops at the rim, and otherwise goes a second cell about one time in ten.
  if (next->IsBorderGrid() || !Random::Chance(chanceOfTwoCells)) return next;
  CatchGrid* second = onTheWay(*next);
  // If no second step is found, the first still counts.
  return second ? second : next;
}
