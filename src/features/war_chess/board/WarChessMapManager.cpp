/*
 * Builds the board from its chapter, answers questions about ways and neighbouring cells, and
 * marks areas on it. InitMapGrid has to run first, as the searches use the map and the path finder
 * it creates. Ways for a hero are searched with the blocked cells set by that hero's rules for
 * this one search. Whole areas pass through ShowGridsArea, which notes their cells in
 * lastAreaGrids and reveals them over time, and HideLastArea takes them away again. The danger
 * area is a mesh of its own, apart from that list.
 */
#include "features/war_chess/board/WarChessMapManager.h"

#include "base/Cells.h"
#include "engine/looks/Mesh.h"
#include "features/war_chess/Events.h"
#include "features/war_chess/units/WCBehaviourGrid.h"
#include "features/war_chess/units/WCUnitManager.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WarChessRoot.h"
#include "features/war_chess/WCCopyData.h"
#include "framework/events/EventManager.h"
#include "queries/TableWarChessBlo.h"
#include "tables/CellFaults.h"
#include "tables/Positions.h"

void WarChessMapManager::InitMapGrid() {
  const auto* chapter = TableWarChessBlo::GetWarChessChapter(WarChess().warChessData->chapterId);
  if (!chapter) return;
  beginPos = CommonMethod::GetPosition(chapter->beginPos);
  gridWidth = chapter->gridWidth;
  gridHeight = chapter->gridHeight;
  aStarMap = std::make_unique<AStarMAP>(HowMany(chapter->mapLenth, 100), HowMany(chapter->mapWidth, 100));
  // The path finder keeps a reference to the map, so the map is made first and must outlive it.
  aStarPath = std::make_unique<AStarFindPath>(*aStarMap);
  mapCol = aStarMap->maxCol;
  mapRow = aStarMap->maxRow;
  for (AStarNode& node : aStarMap->allNodeGroup) {
    // Ids start at 1: with 10 rows, column 2 and row 3 have index 23 and id 24.
    WarChess().unitManager->CreateGrid(aStarMap->GetGridIndex(node) + 1, node);
  }
}

// Beyond the last row there is no cell, though the id would be one of the next column.
WCUnitGrid* WarChessMapManager::GetGrid(int indexX, int indexZ) const {
  // With 10 rows, column 0 and row 10 would give id 11, which belongs to column 1 and row 0.
  const bool isInside = indexX >= 0 && indexZ >= 0 && indexX < mapCol && indexZ < mapRow;
  return isInside ? GetGrid(GetGridId(indexX, indexZ)) : nullptr;
}

WCUnitGrid* WarChessMapManager::GetGrid(int gridId) const { return WarChess().unitManager->GetGrid(gridId); }
WCUnitGrid* WarChessMapManager::GetGrid(const AStarNode& node) const { return GetGrid(node.indexX, node.indexZ); }

void WarChessMapManager::SetMapNotWalkState(const WCGrids& canNotWalkList) {
  // Opening everything first drops earlier blocks, so the list alone decides; an id off the map
  // throws.
  aStarMap->SetAllMapWalkState(true);
  for (const WCUnitGrid* cell : canNotWalkList) aStarMap->SetNodeWalkState(cell->gridId - 1, false);
}

void WarChessMapManager::SetMapCanWalkState(const WCGrids& canWalkList) {
  aStarMap->SetAllMapWalkState(false);
  for (const WCUnitGrid* cell : canWalkList) aStarMap->SetNodeWalkState(cell->gridId - 1, true);
}

AStarNodes WarChessMapManager::GetWalkPath(const WCUnitGrid& startGrid, const WCUnitGrid& endGrid,
                                           const WCUnitHero& hero) {
  // The way is empty if the goal is among the blocked cells or is the start itself.
  return WithMapNotWalkState(hero.GetCanNotWalkGrids(),
                             [&] { return aStarPath->GetPathNodeList(startGrid.Node, endGrid.Node); });
}

AStarNodes WarChessMapManager::GetLocalWalkPath(const WCUnitGrid& originalGrid, const WCUnitGrid& endGrid,
                                                const WCUnitHero& hero) {
  if (!hero.grid) return {};
  // The way begins where the hero stands now, but the allowed cells are reckoned from
  // originalGrid.
  return WithMapCanWalkState(hero.GetCanWalkGrids(originalGrid),
                             [&] { return aStarPath->GetPathNodeList(hero.grid->Node, endGrid.Node); });
}

WCGrids WarChessMapManager::CellsOf(const AStarNodes& nodes) const {
  WCGrids cells;
  for (const AStarNode* node : nodes) cells.push_back(GetGrid(*node));
  return cells;
}

WCGrids WarChessMapManager::GetStepGridsWithoutObstacle(const WCUnitGrid& starGrid, int maxStep, bool isIgnoreMarsh) {
  // Works on the blocks set at the moment, so a hero's rules have to be applied around the call.
  return maxStep > 0 ? CellsOf(aStarPath->GetReachNodeList(starGrid.Node, maxStep, isIgnoreMarsh)) : WCGrids();
}

WCGrids WarChessMapManager::GetAroundGrids(const WCUnitGrid& grid, int maxStep) const {
  return CellsOf(aStarMap->GetAroundNodes(grid.Node, maxStep));
}

void WarChessMapManager::GetOffsetGrids(const WCUnitGrid& currGrid, std::string_view offsetStr, WCGrids& list) const {
  // Appends to the list without looking for duplicates; offsets that leave the board are skipped.
  for (const auto& [dx, dz] : Cells<int, int>(offsetStr)) {
    if (WCUnitGrid* cell = GetGrid(currGrid.Node.indexX + dx, currGrid.Node.indexZ + dz)) list.push_back(cell);
  }
}

// The player's piece that may no longer walk, or strike, shows so. One whose turn is over shows all that it could do.
void WarChessMapManager::DrawWalkAndAttackArea(WCUnitGrid* heroGrid) {
  HideLastArea();
  WCUnitHero* hero = heroGrid ? heroGrid->GetHero() : nullptr;
  if (!hero) return;
  const bool isLimited = hero->IsHero() && hero->GetHeroState() != WCHeroState::Over;
  // The 0 is written into the hero itself and not put back here; it leaves only the hero's own
  // cell in the walk area.
  if (isLimited && !hero->isCanMove) hero->walkStep = 0;
  hero->RefreshCanReachGrids(*heroGrid);

  WCGrids walkList = WithMapNotWalkState(hero->GetCanNotWalkGrids(), [&] {
    return GetStepGridsWithoutObstacle(*heroGrid, hero->walkStep, hero->isIgnoreMarsh);
  });
  walkList.push_back(heroGrid);
  std::erase_if(walkList, [&](const WCUnitGrid* cell) { return cell->IsHaveHero() && cell->hero->camp != hero->camp; });

  WCGrids attackList = hero->GetAttackWithoutWalkGrids(walkList, *heroGrid);
  if (isLimited && !hero->isCanAttack) attackList.clear();
  EventManager::TriggerEvent(CommonEvent::ON_WC_HERO_CAN_BEATTACK, attackList, WCSkillSelectHeroType::Enermy);
  // Obstacles leave the walk area only now, after the attack area has been reckoned with them.
  std::erase_if(walkList, &WCUnitGrid::IsObstacle);

  std::vector<WCGridType> frames = GetDrawList(WCGridFrameType::Walk, walkList);
  std::ranges::copy(GetDrawList(WCGridFrameType::Attack, attackList), std::back_inserter(frames));
  ShowGridsArea(std::move(frames), *heroGrid);
}

void WarChessMapManager::DrawSkillRangeArea(const WCGrids& gridList, const WCUnitGrid& curr) {
  HideLastArea();
  ShowGridsArea(GetDrawList(WCGridFrameType::Skill, gridList), curr);
}

void WarChessMapManager::DrawSkillEffectArea(const WCGrids& gridList, const WCUnitGrid& curr) {
  HideLastArea();
  ShowGridsArea(GetDrawList(WCGridFrameType::Attack, gridList), curr);
}

void WarChessMapManager::DrawSingleSkillEffectArea(WCUnitGrid& selectGrid, WCGridFrameType frameType) {
  // Adds to what is marked already; being listed, the cell is among those that the next
  // HideLastArea goes through.
  lastAreaGrids.push_back(&selectGrid);
  selectGrid.gridBehaviour->SetUIFrameVisible(frameType, true);
}

std::vector<WCGridType> WarChessMapManager::GetDrawList(WCGridFrameType type, const WCGrids& gridList) {
  std::vector<WCGridType> frames;
  for (WCUnitGrid* cell : gridList) frames.push_back({cell, type});
  return frames;
}

// Ring by ring, from a cell on.
static Routine RevealArea(std::map<int, std::vector<WCGridType>> rings) {
  // The rings are held by value, since the routine lives on after ShowGridsArea has returned. The
  // map sorts them by distance, so with none missing ring 3 shows about 0.15 seconds after ring 0.
  for (const auto& [distance, frames] : rings) {
    for (const WCGridType& frame : frames) frame.grid->gridBehaviour->SetUIFrameVisible(frame.type, true);
    co_await Seconds(0.05f);
  }
}

void WarChessMapManager::ShowGridsArea(std::vector<WCGridType> gridList, const WCUnitGrid& curr) {
  std::map<int, std::vector<WCGridType>> rings;
  for (const WCGridType& frame : gridList) {
    rings[AStarFindPath::GetDistanceH(frame.grid->Node, curr.Node)].push_back(frame);
    // Listed before the reveal starts, so that hiding also covers rings still to come.
    lastAreaGrids.push_back(frame.grid);
  }
  areaReveal = WarChess().warChessRoot->Run(RevealArea(std::move(rings)));
}

void WarChessMapManager::HideLastArea() {
  // Stopped first, or rings still waiting would light up after the cells were cleared.
  areaReveal.Stop();
  for (const WCUnitGrid* cell : std::exchange(lastAreaGrids, {})) {
    for (const auto type : {WCGridFrameType::Walk, WCGridFrameType::Attack, WCGridFrameType::Skill}) {
      cell->gridBehaviour->SetUIFrameVisible(type, false);
    }
  }
  WarChess().HideAttackState();
}

void WarChessMapManager::DrawDangerousArea() {
  WCGrids cells;
  for (WCUnitHero* enemy : WarChess().unitManager->GetCampHero(WarChess().warChessData->enermyCamp)) {
    if (!enemy->IsAlive() || !enemy->grid) continue;
    enemy->RefreshCanReachGrids(*enemy->grid);
    // The ranges of enemies can overlap; a cell is taken once, so the mesh gets no second square
    // in the same place.
    std::ranges::copy_if(enemy->canAttackGrids, std::back_inserter(cells),
                         [&](const WCUnitGrid* cell) { return std::ranges::count(cells, cell) == 0; });
  }
  WarChess().warChessRoot->ShowDangerousMesh(DrawMesh(cells));
}

std::shared_ptr<Mesh> WarChessMapManager::DrawMesh(const WCGrids& list) const {
  std::vector<Vec3> corners;
  std::vector<Vec2> texturePoints;
  std::vector<int> triangles;
  for (const WCUnitGrid* cell : list) {
    // Cells share no corners: the second cell uses corners 4 to 7, with the triangles 4, 6, 5 and
    // 5, 6, 7.
    const int a = static_cast<int>(corners.size()), b = a + 1, c = a + 2, d = a + 3;
    triangles.insert(triangles.end(), {a, c, b, b, c, d});
    for (const Vec2 corner : {Vec2(0, 0), Vec2(1, 0), Vec2(0, 1), Vec2(1, 1)}) {
      // Shifting by half centres the square on the cell: a width of 2 runs from -1 to +1.
      corners.push_back(cell->position + Vec3{gridWidth * (corner.x - 0.5f), 0, gridHeight * (corner.y - 0.5f)});
      texturePoints.push_back(corner);
    }
  }
  auto mesh = std::make_shared<Mesh>();
  mesh->SetCorners(std::move(corners));
  mesh->SetTexturePoints(std::move(texturePoints));
  mesh->SetTriangles(std::move(triangles));
  mesh->ComputeNormals();
  return mesh;
}
