/*
 * Answers questions about a loaded mesh: which triangle holds a point, how high the ground is
 * there, which way leads to another point and how far a step gets. Points are turned into
 * triangles through the grid of cells, and a caller's hint, where there is one, is tried first.
 * FindPath passes the search's corridor of triangles to the funnel, while Linecast and Move hand
 * the triangle they found to the walker. The funnel keeps its portals between calls, so two
 * FindPath calls on one graph must not overlap.
 */
#include "scene/navigation/NavGraph.h"

// Cells, links and nodes refer to each other by address, so they are emptied together. The name
// stays, because Deserialize calls this after a refusal and still has to leave it.
void NavGraph::Clear() {
  search.Init({});
  rasterizer = {};
  connections.clear();
  allNodes.clear();
}

// By the address alone, which is all that is left of a triangle of an earlier mesh.
bool NavGraph::Owns(const NavNode* node) const {
  // Unsigned subtraction turns an address below the array into a huge offset, so one comparison
  // covers both ends. The remainder refuses an address inside a node.
  const auto offset = reinterpret_cast<uintptr_t>(node) - reinterpret_cast<uintptr_t>(allNodes.data());
  return offset < allNodes.size() * sizeof(NavNode) && offset % sizeof(NavNode) == 0;
}

const NavNode* NavGraph::GetLocatedByRasterizer(const TInt3& p, const NavNode* hint) const {
  // An old pointer can match a node of the present mesh by chance, so the point is tested against
  // the triangle that lies there now.
  if (Owns(hint) && hint->ContainsPoint(p)) return hint;
  for (const NavNode* node : rasterizer.GetLocated(p)) {
    if (node->ContainsPoint(p)) return node;
  }
  return nullptr;
}

const NavNode* NavGraph::GetNearestByRasterizer(const TInt3& p, const NavNode* hint) const {
  const NavNode* located = GetLocatedByRasterizer(p, hint);
  // The range counts the centre cell, so 1 looks into the point's own cell and no further. If that
  // lists no triangle, the answer is none.
  return located ? located : FindNearestByRasterizer(p, 1);
}

const NavNode* NavGraph::GetNearestByRasterizerAndPoint(const TInt3& p, TInt3& clamped) const {
  const NavNode* node = GetNearestByRasterizer(p);
  clamped = node ? node->ClosestPointOnNodeXZ(p) : p;
  return node;
}

const NavNode* NavGraph::FindNearestByRasterizer(const TInt3& p, int maxRange) const {
  const NavNode* nearest = nullptr;
  const auto lookInto = [&](int x, int y) {
    for (const NavNode* node : rasterizer.GetNodes(x, y)) {
      if (!nearest || p.XZSqrMagnitude(node->position) < p.XZSqrMagnitude(nearest->position)) nearest = node;
    }
  };
  const auto [cx, cy] = rasterizer.GetCellPosClamped(p);
  lookInto(cx, cy);
  const int allRings = std::max(rasterizer.numCellsX, rasterizer.numCellsY);
  const int rings = maxRange == -1 ? allRings : std::min(maxRange, allRings);
  // The first ring that lists a triangle is looked through to its end and is the last one.
  for (int ring = 1; !nearest && ring < rings; ++ring) {
    for (const int x : {cx - ring, cx + ring}) {
      for (int y = cy - ring; y <= cy + ring; ++y) lookInto(x, y);
    }
    // The columns above have taken the corners already. Ring 1 is two columns of 3 cells and two
    // rows of 1, the 8 cells around the centre.
    for (const int y : {cy - ring, cy + ring}) {
      for (int x = cx - ring + 1; x < cx + ring; ++x) lookInto(x, y);
    }
  }
  return nearest;
}

// The shares of the first two corners in the point. A triangle without area is all its first corner.
static Vec2 CornerWeights(const Vec3& p, const NavNode& node) {
  const Vec3 a = node.vertex0.vec3(), b = node.vertex1.vec3(), c = node.vertex2.vec3();
  const float det = (b.z - c.z) * (a.x - c.x) + (c.x - b.x) * (a.z - c.z);
  if (det == 0) return {1, 0};
  // With corners (0, 0), (0, 4) and (4, 0) in x and z, det is -16. The point (1, 1) gives -8 and
  // -4, so the shares are 0.5 and 0.25, and 0.25 is left for the third corner.
  return Vec2{(b.z - c.z) * (p.x - c.x) + (c.x - b.x) * (p.z - c.z),
              (c.z - a.z) * (p.x - c.x) + (a.x - c.x) * (p.z - c.z)} *
         (1 / det);
}

static Vec3 CornerHeights(const NavNode& node) { return TInt3(node.vertex0.y, node.vertex1.y, node.vertex2.y).vec3(); }

float NavGraph::CalculateY(const Vec3& p, const NavNode& node) {
  const auto [a, b] = CornerWeights(p, node);
  return Dot(CornerHeights(node), {a, b, 1 - a - b});
}

float NavGraph::CalculateY_Clamped(const Vec3& p, const NavNode& node) {
  const Vec2 weights = CornerWeights(p, node);
  // GetGroundY passes points that lie in the triangle, where cutting the shares merely trims
  // rounding. CalculateY leaves them uncut, so that the plane goes on beyond the edges.
  const float a = Clamp01(weights.x), b = Clamp01(weights.y);
  return Dot(CornerHeights(node), {a, b, Clamp01(1 - a - b)});
}

std::optional<float> NavGraph::GetHeight(const Vec3& p) const {
  const NavNode* node = GetNearestByRasterizer(TInt3(p));
  return node ? std::optional(CalculateY(p, *node)) : std::nullopt;
}

std::optional<TInt> NavGraph::GetGroundY(const TInt3& p) const {
  const NavNode* node = GetLocatedByRasterizer(p);
  return node ? std::optional(TInt(CalculateY_Clamped(p.vec3(), *node))) : std::nullopt;
}

bool NavGraph::FindPath(const TInt3& start, const TInt3& end, std::vector<TInt3>& path, const NavNode* hint) {
  path.clear();
  const NavNode *from = GetNearestByRasterizer(start, hint), *to = GetNearestByRasterizer(end);
  if (!from || !to || from->area != to->area) return false;
  // Within one triangle there are no portals between start and end, and the path is just these
  // two. The span then refers to the local `from`, which outlives its use by the funnel.
  const auto corridor = from == to ? std::span(&from, 1) : search.FindCorridor(*from, *to, end);
  if (corridor.empty()) return false;
  funnel.ModifyPath(corridor, start, end, path);
  return true;
}

bool NavGraph::Linecast(const TInt3& origin, const TInt3& end, const NavNode* hint, NavHit& hit) {
  hit = {origin, end, origin, GetLocatedByRasterizer(origin, hint)};
  if (!hit.node) return true;
  return !hit.origin.IsEqualXZ(hit.end) && walk.Linecast(*hit.node, hit);
}

bool NavGraph::Linecast(const TInt3& origin, const TInt3& end, const NavNode* hint) {
  NavHit hit;
  return Linecast(origin, end, hint, hit);
}

TInt3 NavGraph::Move(const TInt3& src, const TInt3& delta, const NavNode*& hint) {
  TInt3 interactPoint;
  return InternalMove(src, delta, hint, interactPoint);
}

TInt3 NavGraph::Move(const TInt3& src, const TInt3& delta, const NavNode*& hint, bool& collided, TInt3& interactPoint) {
  // A step without x and z returns before the walker could set this, so it begins as the source.
  interactPoint = src;
  const TInt3 moved = InternalMove(src, delta, hint, interactPoint);
  collided = !moved.IsEqualXZ(delta);
  return moved;
}

TInt3 NavGraph::InternalMove(const TInt3& src, const TInt3& delta, const NavNode*& hint, TInt3& interactPoint) {
  if (delta.IsEqualXZ(TInt3::zero)) return delta;
  const TInt3 dest = src + delta;
  NavEdge entry{GetLocatedByRasterizer(src, hint)};
  // A mover off the mesh enters it at the first edge on its way. If there is none, the hint
  // becomes none too.
  if (!entry) entry = IntersectByRasterizer(src, dest);
  hint = entry.node;
  return walk.MoveFromNode(hint, entry.edge, src, dest, interactPoint) - src;
}

// Goes through the cells along the way, column by column.
NavEdge NavGraph::IntersectByRasterizer(const TInt3& start, const TInt3& end) const {
  const int64_t size = rasterizer.cellSize, dx = int64_t{end.x} - start.x, dz = int64_t{end.z} - start.z;
  // Upwards this leads to the first unit of the next cell, downwards to the last unit of the one
  // before. In cells of 1000, 2300 goes up by 700 to 3000 or down by 301 to 1999.
  const auto toNextCell = [size](int64_t at, bool up) { return up ? size - at % size : -1 - at % size; };
  int64_t x = int64_t{start.x} - rasterizer.origin.x, z = int64_t{start.z} - rasterizer.origin.y;
  int64_t stepX = toNextCell(x, dx > 0);
  for (int64_t leftX = std::abs(dx); leftX >= 0 && x >= 0 && x < size * rasterizer.numCellsX;) {
    int64_t leftZ = std::abs(dx == 0 ? dz : IntMath::Divide(stepX * dz, dx));
    for (int64_t rowZ = z; leftZ >= 0 && rowZ >= 0 && rowZ < size * rasterizer.numCellsY;) {
      if (const NavEdge met = CheckObjIntersects(start, end, x / size, rowZ / size)) return met;
      const int64_t stepZ = rowZ == z ? toNextCell(z, dz >= 0) : dz >= 0 ? size : -size;
      rowZ += stepZ;
      leftZ -= std::abs(stepZ);
    }
    // A way along z stays in one column, and the division below needs dx.
    if (dx == 0) break;
    // Moves z to where the way enters the next column. From x 300, z 500 with dx 2000, dz 1000 and
    // cells of 1000, stepX is 700 and z becomes 850.
    z = (stepX * dz + dx * z) / dx;
    x += stepX;
    leftX -= std::abs(stepX);
    stepX = dx > 0 ? size : -size;
  }
  return {};
}

NavEdge NavGraph::CheckObjIntersects(const TInt3& start, const TInt3& end, int64_t gridX, int64_t gridY) const {
  NavEdge nearest;
  int64_t least = std::numeric_limits<int64_t>::max();
  for (const NavNode* node : rasterizer.GetNodes(gridX, gridY)) {
    for (int edge = 0; edge < 3; ++edge) {
      const TInt3 &from = node->GetVertex(edge), &to = node->EdgeEnd(edge);
      if (!Polygon::Intersects(from, to, start, end)) continue;
      // Where no crossing point can be computed, the edge's first corner serves for the distance.
      // On a tie the triangle listed first stays.
      const int64_t distance = start.XZSqrMagnitude(Polygon::IntersectionPoint(from, to, start, end).value_or(from));
      if (distance >= least) continue;
      nearest = {node, edge};
      least = distance;
    }
  }
  return nearest;
}
