/*
 * Finds ways between cells with A* and, from them, the cells within a number of steps.
 * GetReachNodeList asks GetPathNodeList for candidates not yet reached, which runs ToFindPath and
 * then follows the parentNode links back from the goal. Costs and links are written into the map's
 * own nodes, so the results of one search hold only until the next.
 */
#include "features/war_chess/board/AStarFindPath.h"

int AStarFindPath::GetDistanceH(const AStarNode& a, const AStarNode& b) {
  return std::abs(a.indexX - b.indexX) + std::abs(a.indexZ - b.indexZ);
}

int AStarFindPath::GetDistanceG(const AStarNode& node, const AStarNode& parent) {
  return GetDistanceH(node, parent) + parent.costG + node.costGExtra;
}

bool AStarFindPath::ToFindPath(AStarNode& start, const AStarNode& end) {
  openHeap.Clear();
  closeSet.clear();
  start.costG = 0;
  openHeap.Add(start);
  while (openHeap.Count() > 0) {
    AStarNode& current = openHeap.RemoveFirst();
    closeSet.insert(&current);
    for (AStarNode* next : aStarMap.GetAroundNodes(current, 1)) {
      // The start is not tested, so a piece may stand on a blocked cell; a blocked goal is never
      // opened and yields false.
      if (!next->isObstacle && !closeSet.contains(next)) Open(*next, current, end);
    }
    if (openHeap.Contains(end)) return true;
  }
  return false;
}

void AStarFindPath::Open(AStarNode& node, AStarNode& current, const AStarNode& end) {
  const int cost = GetDistanceG(node, current);
  const bool isOpen = openHeap.Contains(node);
  // Outside the heap costG may be left over from an earlier search, so it is compared only for an
  // open node.
  if (isOpen && cost > node.costG) return;
  node.costG = cost;
  node.parentNode = &current;
  if (isOpen) return;  // and it keeps its place in the heap
  node.costH = GetDistanceH(node, end);
  openHeap.Add(node);
}

AStarNodes AStarFindPath::GetPathNodeList(AStarNode& startNode, AStarNode& endNode) {
  AStarNodes path;
  if (!ToFindPath(startNode, endNode)) return path;
  for (AStarNode* node = &endNode; node != &startNode; node = node->parentNode) path.push_back(node);
  std::ranges::reverse(path);
  return path;
}

AStarNodes AStarFindPath::GetReachNodeList(AStarNode& startNode, int maxStep, bool isIgnoreMarsh) {
  AStarNodes reached;
  const auto isReached = [&](const AStarNode* node) { return std::ranges::count(reached, node) > 0; };
  for (AStarNode* candidate : aStarMap.GetAroundNodes(startNode, maxStep)) {
    if (isReached(candidate) || candidate->isObstacle) continue;
    const AStarNodes path = GetPathNodeList(startNode, *candidate);
    if (path.empty()) continue;
    int cost = static_cast<int>(path.size());
    if (!isIgnoreMarsh) {
      // The last cell's surcharge is left out: three steps with costGExtra 1 on the second cost 4,
      // with it on the third only 3.
      for (const AStarNode* node : path) cost += node == candidate ? 0 : node->costGExtra;
    }
    if (cost <= maxStep) std::ranges::copy_if(path, std::back_inserter(reached), std::not_fn(isReached));
  }
  return reached;
}
