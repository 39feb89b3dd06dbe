/*
 * Lays markers along the way that the map manager finds between two cells: one at each end, and
 * straight or bent ones between. SetPath returns the used markers to their pool, then takes one
 * per cell through GetItem and fits it to the cell in SetGridTrans. The begin and end markers
 * exist once each and are simply moved, while middle and corner ones are pooled and copied on
 * demand.
 */
#include "features/war_chess/board/WCPathDrawManager.h"

#include "features/war_chess/units/WCBehaviourGrid.h"
#include "features/war_chess/units/WCUnitGrid.h"
#include "features/war_chess/units/WCUnitHero.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WarChessRoot.h"

using enum WCDirection;

WCPathDrawManager::WCPathDrawManager(WarChessRoot& root) : root(root) { InitPool(); }

void WCPathDrawManager::InitPool() {
  for (int i = 0; i < 5; ++i) AddItem(WCGridPathType::Middle);
  for (int i = 0; i < 4; ++i) AddItem(WCGridPathType::Corner);
}

WCPathDrawManager::Markers& WCPathDrawManager::Of(WCGridPathType type) {
  return type == WCGridPathType::Middle ? middle : corner;
}

Node& WCPathDrawManager::AddItem(WCGridPathType type) {
  const Node& source = type == WCGridPathType::Middle ? *root->path_middle : *root->path_corner;
  return *Of(type).idle.emplace_back(Copy(source, root->pathParent));
}

Node& WCPathDrawManager::GetItem(WCGridPathType type) {
  if (type == WCGridPathType::Begin) return *root->path_begin;
  if (type == WCGridPathType::End) return *root->path_end;
  Markers& markers = Of(type);
  // A way that needs more than the pool holds makes it grow by a copy, which stays for later use.
  if (markers.idle.empty()) AddItem(type);
  Node& marker = *markers.active.emplace_back(markers.idle.front());
  markers.idle.erase(markers.idle.begin());
  return marker;
}

void WCPathDrawManager::ResetPool() {
  for (Markers* markers : {&middle, &corner}) {
    for (const Handle<Node>& marker : std::exchange(markers->active, {})) {
      marker->SetParent(root->pathParent, Keep::Local);
      markers->idle.push_back(marker);
    }
  }
}

void WCPathDrawManager::HidePath() {
  root->path_begin.SetActive(false);
  root->path_end.SetActive(false);
  ResetPool();
}

void WCPathDrawManager::SetPath(const WCUnitGrid& startGrid, const WCUnitGrid& endGrid) {
  // The same cell clears the markers, whereas a missing walker or a goal without a way leaves them
  // as they are.
  if (startGrid.gridId == endGrid.gridId) return HidePath();
  const WCUnitHero* walker = startGrid.GetHero();
  if (!walker) return;
  // GetWalkPath leaves the start out, so it is put in front: way[1] is the first step, and a size
  // of 1 means that there is no way.
  std::vector<const WCUnitGrid*> way{&startGrid};
  for (const AStarNode* node : WarChess().mapManager->GetWalkPath(startGrid, endGrid, *walker)) {
    way.push_back(WarChess().mapManager->GetGrid(*node));
  }
  if (way.size() < 2) return;

  ResetPool();
  SetGridTrans(startGrid, WCGridPathType::Begin, GetNextGridDirection(startGrid, *way[1]));
  for (size_t i = 1; i + 1 < way.size(); ++i) {
    const WCUnitGrid &before = *way[i - 1], &here = *way[i], &next = *way[i + 1];
    if (IsCorner(before, next)) {
      SetGridTrans(here, WCGridPathType::Corner, GetCornerDirection(before, here, next));
    } else {
      SetGridTrans(here, WCGridPathType::Middle, GetNextGridDirection(here, next));
    }
  }
  SetGridTrans(endGrid, WCGridPathType::End, GetNextGridDirection(*way[way.size() - 2], endGrid));
}

void WCPathDrawManager::SetGridTrans(const WCUnitGrid& grid, WCGridPathType type, WCDirection direction) {
  constexpr float scaleFactor = 2.2f;
  constexpr Vec3 turns[] = {{90, 180, 0}, {90, 0, 0}, {90, -90, 0}, {90, 90, 0}};  // left, right, top, bottom
  Node& marker = GetItem(type);
  // The parent comes first, because the local values below count from it.
  marker.SetParent(&grid.gridBehaviour->gridEntity->node);
  marker.SetActive(true);
  marker.SetLocalPosition({});
  marker.SetLocalScale(Vec3::one * scaleFactor);
  marker.SetLocalEuler(turns[std::to_underlying(direction)]);
}

WCDirection WCPathDrawManager::GetNextGridDirection(const WCUnitGrid& first, const WCUnitGrid& second) {
  if (first.Node.indexX != second.Node.indexX) return first.Node.indexX > second.Node.indexX ? Left : Right;
  // From row 2 to row 3 is Bottom; a cell compared with itself gives Bottom too.
  return first.Node.indexZ <= second.Node.indexZ ? Bottom : Top;
}

bool WCPathDrawManager::IsCorner(const WCUnitGrid& first, const WCUnitGrid& third) {
  // Around a bend the outer cells differ by one in both column and row, such as (0,0) and (1,1);
  // on a straight stretch they differ by two in one of them.
  return std::abs(first.Node.indexX - third.Node.indexX) == 1 && std::abs(first.Node.indexZ - third.Node.indexZ) == 1;
}

// Rows grow towards the bottom.
WCDirection WCPathDrawManager::GetCornerDirection(const WCUnitGrid& first, const WCUnitGrid& second,
                                                  const WCUnitGrid& third) {
  const auto [x1, z1] = std::pair(first.Node.indexX, first.Node.indexZ);
  const auto [x2, z2] = std::pair(second.Node.indexX, second.Node.indexZ);
  const auto [x3, z3] = std::pair(third.Node.indexX, third.Node.indexZ);
  // Written as column and row, the bend (0,0), (0,1), (1,1) gives Top and (0,0), (1,0), (1,1)
  // gives Bottom; walked backwards, each gives the same.
  if ((x1 > x3 && z1 > z3) || (x1 < x3 && z1 < z3)) {
    return (z2 > z1 && x2 < x3) || (z2 > z3 && x2 < x1) ? Top : Bottom;
  }
  // On the other diagonal (1,0), (1,1), (0,1) gives Left and (1,0), (0,0), (0,1) gives Right,
  // again the same in both directions.
  if (z2 > z1 && x2 > x3) return Left;
  return x2 <= x1 || z2 <= z3 ? Right : Left;
}
