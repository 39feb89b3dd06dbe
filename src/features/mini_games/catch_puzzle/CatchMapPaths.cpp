/*
 * Looks for a cell with at least two rim cells among its children, since one mine cannot close
 * both. InitPathStruct spreads out from the start cell into a tree, and FindVictoryGrid and
 * FindPath call each other down that tree for the shortest way. The distances must be computed
 * beforehand, and the search uses up the tree, so it is rebuilt before its rim cells are counted.
 */
#include "base/Random.h"
#include "features/mini_games/catch_puzzle/CatchMapManager.h"
#include "tables/TableConfig.h"

// The search that looks ahead: a tree of the cells that lead outwards, and in it the way to a cell with two exits.

void CatchMapManager::InitPathStruct(CatchGrid& currGrid) {
  for (const auto& grid : mapGrids) grid->childList.clear();
  currGrid.depth = 0;
  tempGrids = {&currGrid};
  // Walks by index because CreatChildList appends to the same vector, which would invalidate
  // iterators.
  for (size_t next = 0; next < tempGrids.size(); ++next) {  // it grows meanwhile
    CatchGrid& grid = *tempGrids[next];
    CreatChildList(grid, grid.depth + 1);
  }
}

void CatchMapManager::CreatChildList(CatchGrid& grid, int depth) {
  if (grid.IsBorderGrid()) return;
  for (CatchGrid* other : grid.GetAroundFreeGrids()) {
    // A cell already in the tree is not added again, so it has one parent and the search cannot go
    // in circles.
    if (std::ranges::count(tempGrids, other) > 0) continue;
    other->depth = depth;
    // Only cells no further from the water join: from a 3, neighbours of 3 and 2 do, but a 4 does
    // not.
    if (other->value > grid.value) continue;
    grid.childList.push_back(other);
    tempGrids.push_back(other);
  }
}

CatchGrid* CatchMapManager::GetBestGrid(CatchGrid& currGrid) {
  InitPathStruct(currGrid);
  const auto exit = std::ranges::find_if(currGrid.childList, &CatchGrid::IsBorderGrid);
  if (exit != currGrid.childList.end()) return *exit;
  const bool goesTwice = Random::Int(1, 100) <= TableConfig::catchActionMoveTwoRate;
  CatchGrid* best = FindBestGrid(currGrid);
  // The second step is searched from the first. If that finds nothing, the choice falls to the
  // nearest cell below.
  if (best && goesTwice) best = FindBestGrid(*best);
  if (best) return best;
  CatchGrid* nearest = currGrid.GetMinGrid();
  return nearest && goesTwice ? nearest->GetMinGrid() : nearest;
}

CatchGrid* CatchMapManager::FindBestGrid(CatchGrid& grid) {
  const auto path = FindVictoryGrid(grid);
  // The path begins with the cell itself, so it takes two entries to name a step.
  if (path.size() < 2) return nullptr;
  InitPathStruct(grid);  // the search has taken exits out of it
  // The last cell is checked because a path also comes back when the search below it came to
  // nothing.
  return path.back()->IsVictoryGrid() ? path[1] : nullptr;
}

std::vector<CatchGrid*> CatchMapManager::FindVictoryGrid(CatchGrid& parent) {
  auto& children = parent.childList;
  const auto exits = std::erase_if(children, [](const CatchGrid* grid) { return grid->IsBorderGrid(); });
  if (exits >= 2) return {&parent};
  // With one exit, any other child is enough to go on. Without one, there must be at least as many
  // children as steps to the water: a cell of value 2 with a single child is given up.
  const bool leadsOn = exits == 1 ? !children.empty() : std::cmp_greater_equal(children.size(), parent.value);
  if (!leadsOn) return {};
  std::vector<CatchGrid*> path{&parent};
  FindPath(path, children);
  return path;
}

void CatchMapManager::FindPath(std::vector<CatchGrid*>& path, const std::vector<CatchGrid*>& children) {
  std::vector<CatchGrid*> shortest;
  for (CatchGrid* child : children) {
    auto further = FindVictoryGrid(*child);
    // Only a strictly shorter path replaces the one found, so the first child wins a tie. If all
    // children fail, nothing is added and the path ends at the parent.
    if (!further.empty() && (shortest.empty() || further.size() < shortest.size())) shortest = std::move(further);
  }
  path.insert(path.end(), shortest.begin(), shortest.end());
}
