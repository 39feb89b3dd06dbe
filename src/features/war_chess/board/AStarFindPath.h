#pragma once
#include <unordered_set>

#include "features/war_chess/board/AStarMap.h"
#include "features/war_chess/board/AStarMinHeap.h"

// Ways over the board. The search ends as soon as it sees its goal, and prefers the later of two equal parents: the
// server counts on the very same ways, so neither is to be improved.
class AStarFindPath {
 public:
  explicit AStarFindPath(AStarMAP& map) : aStarMap(map) {}

  bool ToFindPath(AStarNode& start, const AStarNode& end);
  AStarNodes GetPathNodeList(AStarNode& startNode, AStarNode& endNode);  // without the start; none where no way leads
  AStarNodes GetReachNodeList(AStarNode& startNode, int maxStep, bool isIgnoreMarsh);

  static int GetDistanceH(const AStarNode& a, const AStarNode& b);
  static int GetDistanceG(const AStarNode& node, const AStarNode& parent);

 private:
  void Open(AStarNode& node, AStarNode& current, const AStarNode& end);

  AStarMAP& aStarMap;
  AStarMinHeap<AStarNode> openHeap{100};
  std::unordered_set<const AStarNode*> closeSet;
};
