#pragma once
#include <vector>

// A cell as the search sees it. What a search has reckoned stays until the next one overwrites it.
struct AStarNode {
  int indexX = 0, indexZ = 0;  // column and row
  int costG = 0;               // from the start of the search
  int costH = 0;               // what is left, at best
  int costGExtra = 0;          // of entering it, beyond the step
  bool isObstacle = false;
  AStarNode* parentNode = nullptr;
  int HeapIndex = 0;

  int CostF() const { return costG + costH; }
  bool operator<(const AStarNode& other) const {
    return CostF() != other.CostF() ? CostF() < other.CostF() : costH < other.costH;
  }
};
using AStarNodes = std::vector<AStarNode*>;

// A rectangle of cells, column by column.
class AStarMAP {
 public:
  enum class DirectionEnum { FOUR, SIX };
  using MapState = std::vector<bool>;  // which cells are blocked

  AStarMAP(int maxCol, int maxRow, DirectionEnum directionType = DirectionEnum::FOUR);

  const int maxCol, maxRow;
  std::vector<AStarNode> allNodeGroup;

  AStarNode* GetNode(int x, int z);
  AStarNode* GetNode(int index);
  int GetGridIndex(const AStarNode& node) const { return node.indexZ + node.indexX * maxRow; }
  AStarNodes GetAroundNodes(const AStarNode& curNode, int maxStep);  // by column, and within it by row

  void SetNodeWalkState(int index, bool isCanWalk);
  void SetAllMapWalkState(bool isCanWalk);
  MapState GetMapState() const;
  void ResetMapState(const MapState& mapState);

 private:
  bool IsAround(int dx, int dz, int maxStep) const;
  const DirectionEnum directionType;
};
