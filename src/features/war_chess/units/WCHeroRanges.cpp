// Where a piece can go, whom it can strike, and what its skills reach.
#include "features/war_chess/Events.h"
#include "features/war_chess/operation/WCUnitOperateManager.h"
#include "features/war_chess/units/WCUnitManager.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "framework/events/EventManager.h"
#include "queries/TableHeroSkillBlo.h"
#include "queries/TableSailorBlo.h"
#include "queries/TableWarChessBlo.h"

static bool Holds(const WCGrids& cells, const WCUnitGrid* cell) { return std::ranges::count(cells, cell) > 0; }

// Its own side lets it pass.
WCGrids WCUnitHero::GetCanNotWalkGrids() const {
  // An empty list blocks nothing, so such a piece passes through obstacles and opponents alike.
  if (isIgnoreBlock) return {};
  return All(WarChess().unitManager->GetGridList(), [this](const WCUnitGrid& cell) {
    return cell.IsObstacle() || (cell.IsHaveHero() && cell.hero->camp != camp);
  });
}

// Cells the piece can pass through, some of which it may not stop on. The callers narrow the list
// for their own use.
WCGrids WCUnitHero::ReachableFrom(const WCUnitGrid& startGrid) const {
  auto& map = *WarChess().mapManager;
  WCGrids cells = map.WithMapNotWalkState(
      GetCanNotWalkGrids(), [&] { return map.GetStepGridsWithoutObstacle(startGrid, walkStep, isIgnoreMarsh); });
  // Added whatever the search found, so a piece shut in on every side still has its own cell.
  cells.push_back(map.GetGrid(startGrid.gridId));
  return cells;
}

void WCUnitHero::RefreshCanReachGrids(const WCUnitGrid& startGrid) {
  // Passing is not stopping: a cell held by another living piece drops out, even one of its own
  // side. Obstacles are tested again because isIgnoreBlock let the search run through them.
  canReachGrids = All(ReachableFrom(startGrid), [this](const WCUnitGrid& cell) {
    return cell.IsHaveHero() ? cell.hero == this : !cell.IsObstacle();
  });
  // Must come second, since the strike area is measured from the fresh canReachGrids.
  RefreshCanAttackGrids(startGrid);
}

void WCUnitHero::RefreshCanAttackGrids(const WCUnitGrid& startGrid) {
  const auto& map = *WarChess().mapManager;
  // A cell can be struck if some cell where the piece may stop lies within attackStep of it.
  const auto isStruckFrom = [&](const WCUnitGrid& cell) {
    return std::ranges::any_of(canReachGrids, [&](const WCUnitGrid* from) {
      return AStarFindPath::GetDistanceH(from->Node, cell.Node) <= attackStep;
    });
  };
  // The wide area only limits the candidates: with walkStep 3 and attackStep 2, cells within 5 are
  // tested. Cells it can reach count as well, so this list includes the walking area.
  canAttackGrids = All(map.GetAroundGrids(startGrid, walkStep + attackStep), [&](const WCUnitGrid& cell) {
    return IsGridCanReach(cell) || (!cell.IsObstacle() && isStruckFrom(cell));
  });
  if (!IsGridCanAttack(startGrid)) canAttackGrids.push_back(map.GetGrid(startGrid.gridId));
}

WCGrids WCUnitHero::GetCanWalkGrids(const WCUnitGrid& originalGrid) const {
  // Unlike canReachGrids this keeps cells of its own side, which it may cross but not stop on.
  return All(ReachableFrom(originalGrid),
             [this](const WCUnitGrid& cell) { return isIgnoreBlock || !cell.IsHaveHero() || cell.hero->camp == camp; });
}

WCGrids WCUnitHero::GetAttackWithoutWalkGrids(const WCGrids& walkList, const WCUnitGrid& startGrid) {
  // A piece that may not attack gets nothing, unless its turn is over; then its area can still be
  // shown.
  if (!isCanAttack && GetHeroState() != WCHeroState::Over) return {};
  // A refresh leaves at least the start cell in the list, so an empty one has yet to be worked
  // out.
  if (canAttackGrids.empty()) RefreshCanReachGrids(startGrid);
  return All(canAttackGrids, [&](const WCUnitGrid& cell) { return !Holds(walkList, &cell); });
}

// Finds the cell to strike testGrid from. When the piece already stands close enough the result is
// true and moveToGrid is null, so callers must test the pointer before moving.
bool WCUnitHero::IsGridCanAttack(const WCUnitGrid& testGrid, WCUnitGrid*& moveToGrid) const {
  moveToGrid = nullptr;
  if (!IsGridCanAttack(testGrid) || !grid) return false;
  size_t shortest = SIZE_MAX;
  auto& map = *WarChess().mapManager;
  for (WCUnitGrid* cell : map.GetAroundGrids(testGrid, attackStep)) {
    // Standing still beats any walk, so a cell picked earlier in the loop is dropped.
    if (grid == cell) return moveToGrid = nullptr, true;
    if (cell->IsObstacle() || !IsGridCanReach(*cell)) continue;
    const size_t steps = map.GetWalkPath(*grid, *cell, *this).size();
    // An empty path means no way there, and another piece's cell is no place to stop. Only a
    // strictly shorter path replaces the choice: with lengths 4, 3 and 3 the second cell wins.
    if (steps == 0 || steps >= shortest || (cell->IsHaveHero() && cell->hero != this)) continue;
    shortest = steps;
    moveToGrid = cell;
  }
  return true;
}

// No value means an unknown skill or a piece without a cell, which differs from a range that is
// merely empty.
std::optional<WCGrids> WCUnitHero::GetSkillRangeGrids(int skillId) const {
  constexpr int withCaster = 0, wholeBoard = 2;
  const auto* row = TableWarChessBlo::GetWCSkill(skillId);
  if (!row || !grid) return {};
  if (row->rangeType == wholeBoard) return WarChess().unitManager->GetGridList();
  auto& map = *WarChess().mapManager;
  // Skills are not held up as walking is: no cell is marked as blocked, and marsh is ignored.
  WCGrids cells =
      map.WithMapNotWalkState({}, [&] { return map.GetStepGridsWithoutObstacle(*grid, row->attRange, true); });
  if (row->rangeType == withCaster) cells.push_back(grid);
  return cells;
}

bool WCUnitHero::IsGridSkillAttackValid(const WCUnitGrid& cell, int skillId) const {
  const auto range = GetSkillRangeGrids(skillId);
  return range && Holds(*range, &cell);
}

void WCUnitHero::DrawSkillRangeArea(int skillId) {
  constexpr int forOwnSide = 1;
  const auto range = GetSkillRangeGrids(skillId);
  const auto* skill = TableHeroSkillBlo::GetTableSkill(skillId);
  if (!range || !skill) return;
  WarChess().mapManager->DrawSkillRangeArea(*range, *grid);
  // A skill without a row here counts as type 0 and so aims at the enemy.
  const auto* look = TableSailorBlo::GetTableSailorSkill(skill->SailorSkillId);
  auto whom = FieldOr(look, &TableSailorSkill::SkillElementType, 0) == forOwnSide ? WCSkillSelectHeroType::Hero
                                                                                  : WCSkillSelectHeroType::Enermy;
  // Overrides the choice above: when two cells are to be picked, pieces of either side qualify.
  if (WarChess().operateManager->GetSelectRule() == WCSkillSelectGridType::SelectTwo) whom = WCSkillSelectHeroType::All;
  EventManager::TriggerEvent(CommonEvent::ON_WC_HERO_CAN_BEATTACK, *range, whom);
}

void WCUnitHero::DrawSkillEffectArea(int skillId, const WCUnitGrid& selectGrid) {
  constexpr int line = 1, wholeBoard = 2;
  const auto* row = TableWarChessBlo::GetWCSkill(skillId);
  // A skill for the whole board has no area around the selected cell to draw.
  if (!row || row->rangeType == wholeBoard) return;
  WCGrids cells;
  if (row->rangeType == line) {
    // For a line the offset text is a plain length. Text that is no number gives 0, so no cells,
    // and nothing is drawn.
    cells = LineFrom(selectGrid, text::ParseOr(row->skillOffset, 0));
  } else {
    WarChess().mapManager->GetOffsetGrids(selectGrid, row->skillOffset, cells);
    const auto* step = WarChess().operateManager->GetCurrStep();
    // The second chosen cell joins the area only if the skill needs one and the current step
    // already holds both cells.
    if (row->needChooseNextPos > 0 && step && step->extendGrid && step->secondGrid) cells.push_back(step->secondGrid);
  }
  if (!cells.empty()) WarChess().mapManager->DrawSkillEffectArea(cells, selectGrid);
}

// Away from the piece, up to the edge of the board.
WCGrids WCUnitHero::LineFrom(const WCUnitGrid& selectGrid, int length) const {
  WCGrids cells;
  if (!grid || grid == &selectGrid) return cells;
  const AStarNode &from = grid->Node, &first = selectGrid.Node;
  const auto sign = [](int value) { return (value > 0) - (value < 0); };
  // One axis only, x before z. From (2,3) towards (4,3) dx is 1 and dz is 0, so length 3 gives
  // (4,3), (5,3) and (6,3). A slanted choice such as (4,5) also runs along x.
  const int dx = sign(first.indexX - from.indexX), dz = dx != 0 ? 0 : sign(first.indexZ - from.indexZ);
  for (int i = 0; i < length; ++i) {
    WCUnitGrid* cell = WarChess().mapManager->GetGrid(first.indexX + dx * i, first.indexZ + dz * i);
    if (!cell) break;
    cells.push_back(cell);
  }
  return cells;
}
