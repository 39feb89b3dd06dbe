/*
 * Holds the board's cells in one array, finds neighbours in it, and saves or restores which cells
 * are blocked. The constructor fills the array column by column, and GetNode relies on that order
 * to turn a position into an index. A position outside the board gives null, which GetAroundNodes
 * uses to trim areas at the edge.
 */
#include "features/war_chess/board/AStarMap.h"

#include "base/Errors.h"
#include "base/Find.h"

AStarMAP::AStarMAP(int maxCol, int maxRow, DirectionEnum directionType)
    : maxCol(std::max(maxCol, 0)), maxRow(std::max(maxRow, 0)), directionType(directionType) {
  allNodeGroup.reserve(size_t(this->maxCol) * this->maxRow);
  for (int x = 0; x < this->maxCol; ++x) {
    for (int z = 0; z < this->maxRow; ++z) allNodeGroup.push_back({.indexX = x, .indexZ = z});
  }
}

AStarNode* AStarMAP::GetNode(int x, int z) {
  const bool isInside = x >= 0 && z >= 0 && x < maxCol && z < maxRow;
  // With 10 rows, column 2 and row 3 lie at index 23.
  return isInside ? &allNodeGroup[z + x * maxRow] : nullptr;
}

AStarNode* AStarMAP::GetNode(int index) { return At(allNodeGroup, index); }

bool AStarMAP::IsAround(int dx, int dz, int maxStep) const {
  const int distance = std::abs(dx) + std::abs(dz);
  if (distance == 0) return false;
  // At maxStep 1, FOUR leaves the four side neighbours, SIX the columns to the left and right with
  // three cells each.
  return directionType == DirectionEnum::FOUR ? distance <= maxStep : dx != 0 || std::abs(dz) != maxStep;
}

AStarNodes AStarMAP::GetAroundNodes(const AStarNode& curNode, int maxStep) {
  AStarNodes found;
  for (int dx = -maxStep; dx <= maxStep; ++dx) {
    for (int dz = -maxStep; dz <= maxStep; ++dz) {
      AStarNode* node = IsAround(dx, dz, maxStep) ? GetNode(curNode.indexX + dx, curNode.indexZ + dz) : nullptr;
      if (node) found.push_back(node);
    }
  }
  return found;
}

void AStarMAP::SetNodeWalkState(int index, bool isCanWalk) {
  AStarNode* node = GetNode(index);
  if (!node) throw OutOfRange(fmt::format("IndexOutOfBoundsException:{}", index));
  node->isObstacle = !isCanWalk;
}

void AStarMAP::SetAllMapWalkState(bool isCanWalk) {
  for (AStarNode& node : allNodeGroup) node.isObstacle = !isCanWalk;
}

AStarMAP::MapState AStarMAP::GetMapState() const {
  const auto blocked = allNodeGroup | std::views::transform(&AStarNode::isObstacle);
  return {blocked.begin(), blocked.end()};
}

// Only isObstacle comes back, not costs or parents; where the sizes differ, the surplus is
// ignored.
void AStarMAP::ResetMapState(const MapState& mapState) {
  for (size_t i = 0; i < std::min(mapState.size(), allNodeGroup.size()); ++i) allNodeGroup[i].isObstacle = mapState[i];
}
