#pragma once
#include "scene/navigation/BinaryHeapM.h"

// Finds the corridor of triangles between two of a mesh: A* over their centres. It allocates nothing once its lists
// have grown.
class NavSearch {
 public:
  static constexpr int MAX_SEARCH_COUNT = 10000;

  void Init(std::span<const NavNode> nodes);
  // From `from` to `to`, in which `target` lies; empty where no way leads there. It holds until the next search.
  std::span<const NavNode* const> FindCorridor(const NavNode& from, const NavNode& to, const TInt3& target);

 private:
  PathNode& GetPathNode(const NavNode& node) { return allPathNodes[node.index]; }
  uint16_t CalculateNextPathId();
  static uint32_t CalculateHScore(const NavNode& node, const TInt3& target);
  void OpenPath(PathNode& record, const TInt3& target);
  void UpdateRecursiveG(PathNode& record);
  void Trace(const PathNode& last);

  std::vector<PathNode> allPathNodes;
  std::vector<PathNode::Link> allLinks;
  BinaryHeapM heap{128};
  uint16_t pathId = 0;
  std::vector<PathNode*> toUpdate;
  std::vector<const NavNode*> nodeList;
};
