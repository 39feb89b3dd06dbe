/*
 * A grid of square cells over the bounds of the mesh, in which each cell lists the triangles that
 * may touch it. Init sizes the grid and must come before AddTriangle, which cuts a triangle into
 * rows of cells and marks them. A lookup gives candidates only, so the caller still tests the
 * point. Nodes are kept by address and must stay where they are.
 */
#include "scene/navigation/NavNodeRasterizer.h"

Result<> NavNodeRasterizer::Init(TInt2 corner, int64_t sizeX, int64_t sizeY, int nodeCount) {
  constexpr int64_t longestSide = 1 << 30, mostCells = 1 << 22;  // 400 square kilometres of the largest cells
  *this = {};
  // Sides up to 2^30 keep their product below within 64 bits. A refusal leaves the grid empty.
  if (std::min(sizeX, sizeY) < 0 || std::max(sizeX, sizeY) > longestSide) return Failure("the bounds are no area");
  // Aims at one triangle per cell: 100000 by 100000 with 400 nodes gives cells of 5000.
  const double side = nodeCount > 0 ? std::sqrt(static_cast<double>(sizeX * sizeY) / nodeCount) : 0;
  const int size = std::clamp(ToInt(std::ceil(side)), 1000, 10000);
  // The extra column is for points on the far border: 100000 / 5000 is 20, which needs 21 columns.
  const int64_t columns = sizeX / size + 1, rows = sizeY / size + 1;
  if (columns * rows > mostCells) return Failure("the bounds are too large");
  origin = corner;
  cellSize = size;
  numCellsX = static_cast<int>(columns);
  numCellsY = static_cast<int>(rows);
  cells.resize(columns * rows);
  return {};
}

void NavNodeRasterizer::AddTriangle(TInt2 a, TInt2 b, TInt2 c, const NavNode& node) {
  const auto edge = [](TInt2 from, TInt2 to) { return from.y < to.y ? Edge{from, to} : Edge{to, from}; };
  const Edge edges[] = {edge(a, b), edge(b, c), edge(c, a)};
  int longest = 0;
  for (int i = 1; i < 3; ++i) {
    if (edges[i].Height() >= edges[longest].Height()) longest = i;
  }
  // The edge that spans the most rows bounds the triangle on one side, and the other two together
  // bound it on the other, so two passes cover it.
  AddEdge(edges[longest], edges[(longest + 1) % 3], node);
  AddEdge(edges[longest], edges[(longest + 2) % 3], node);
}

// Marks what lies between the two edges, a row of cells at a time.
void NavNodeRasterizer::AddEdge(const Edge& longEdge, const Edge& shortEdge, const NavNode& node) {
  // A level edge has no height to divide by, and the other pass reaches its row.
  if (shortEdge.Height() == 0) return;
  const auto xAt = [this](const Edge& edge, int64_t y) {
    const double rise = static_cast<double>(y - edge.low.y);
    return static_cast<double>(edge.low.x - origin.x) + (edge.high.x - edge.low.x) * rise / edge.Height();
  };
  for (int64_t y = shortEdge.low.y; y <= shortEdge.high.y;) {
    const int row = static_cast<int>((y - origin.y) / cellSize);
    const int64_t nextRow = origin.y + (row + int64_t{1}) * cellSize;
    const int64_t top = std::min<int64_t>(nextRow, shortEdge.high.y);
    // The edges are straight, so within a row their extremes are at its lower and upper end.
    // Rounding outwards keeps cells that are barely touched.
    const auto [left, right] =
        std::minmax({xAt(longEdge, y), xAt(shortEdge, y), xAt(longEdge, top), xAt(shortEdge, top)});
    AddLine(ToInt(std::floor(left)) / cellSize, ToInt(std::ceil(right)) / cellSize, row, node);
    y = nextRow;
  }
}

void NavNodeRasterizer::AddLine(int x0, int x1, int row, const NavNode& node) {
  if (row < 0 || row >= numCellsY) return;
  for (int x = std::max(x0, 0); x <= std::min(x1, numCellsX - 1); ++x) {
    auto& cell = cells[x + row * numCellsX];
    // Both passes can mark the same cell. They follow each other directly, so looking at the last
    // entry is enough to avoid a duplicate.
    if (cell.empty() || cell.back() != &node) cell.push_back(&node);
  }
}

NavNodeRasterizer::Nodes NavNodeRasterizer::GetNodes(int64_t x, int64_t y) const {
  if (x < 0 || y < 0 || x >= numCellsX || y >= numCellsY) return {};
  return cells[x + y * numCellsX];
}

NavNodeRasterizer::Nodes NavNodeRasterizer::GetLocated(const TInt3& p) const {
  // Division rounds towards zero, so a point 500 below the origin falls into cell 0 when cells are
  // 1000 wide.
  return GetNodes((int64_t{p.x} - origin.x) / cellSize, (int64_t{p.z} - origin.y) / cellSize);
}

TInt2 NavNodeRasterizer::GetCellPosClamped(const TInt3& p) const {
  const auto clamped = [this](int64_t offset, int count) {
    // The inner maximum keeps the upper limit from falling below 0 in an empty grid, which
    // std::clamp does not allow.
    return static_cast<int>(std::clamp<int64_t>(offset / cellSize, 0, std::max(count - 1, 0)));
  };
  return {clamped(int64_t{p.x} - origin.x, numCellsX), clamped(int64_t{p.z} - origin.y, numCellsY)};
}
