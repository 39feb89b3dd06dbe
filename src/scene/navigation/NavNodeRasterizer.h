#pragma once
#include "scene/navigation/NavNode.h"

// A grid over the ground that knows which triangles reach into each cell: about one, by the choice of the cell size.
class NavNodeRasterizer {
 public:
  using Nodes = std::span<const NavNode* const>;  // in the order in which they were added

  Result<> Init(TInt2 origin, int64_t sizeX, int64_t sizeY, int nodeCount);
  void AddTriangle(TInt2 a, TInt2 b, TInt2 c, const NavNode& node);

  Nodes GetNodes(int64_t x, int64_t y) const;  // none outside the grid
  Nodes GetLocated(const TInt3& p) const;
  TInt2 GetCellPosClamped(const TInt3& p) const;

  TInt2 origin;
  int cellSize = 1000;
  int numCellsX = 0, numCellsY = 0;

 private:
  struct Edge {
    TInt2 low, high;  // by y
    int Height() const { return high.y - low.y; }
  };
  void AddEdge(const Edge& longEdge, const Edge& shortEdge, const NavNode& node);
  void AddLine(int x0, int x1, int row, const NavNode& node);

  std::vector<std::vector<const NavNode*>> cells;  // row by row
};
