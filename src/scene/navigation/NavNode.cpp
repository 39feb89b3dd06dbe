/*
 * One triangle of the mesh: its line of text, its geometry and its links to neighbours. Nearly all
 * tests look from above, at x and z, and rest on the clockwise corners: a positive side of an edge
 * is outside, zero is on its line. The links belong to the graph and are merely pointed to here;
 * the neighbour lookups go through them in the order they were added, and the first that fits
 * wins.
 */
#include "scene/navigation/NavNode.h"

#include "scene/navigation/NavFields.h"

Result<NavNode> NavNode::Deserialize(std::string_view line) {
  NavNode read;
  // The order must match Serialize. The centre is taken as written and not computed from the
  // corners.
  if (ReadNavFields(line, ";", read.index, read.area, read.position, read.vertex0, read.vertex1, read.vertex2)) {
    return read;
  }
  return Failure("a node is malformed");
}

void NavNode::Serialize(std::string& out) const {
  out += fmt::format("{};{};{};{};{};{}\n", index, area, position.Seriealize(), vertex0.Seriealize(),
                     vertex1.Seriealize(), vertex2.Seriealize());
}

std::string NavNode::ToString() const {
  auto words = fmt::format("index:{} area:{} position:{} v0:{} v1:{} v2:{} connections: ", index, area,
                           position.ToString(), vertex0.ToString(), vertex1.ToString(), vertex2.ToString());
  for (const auto* connection : connections) words += fmt::format("{} ", GetNeighbour(*connection)->index);
  return words;
}

int NavNode::GetVertexIndex(const TInt3& p) const {
  for (int corner = 0; corner < 3; ++corner) {
    if (GetVertex(corner).IsEqualXZ(p)) return corner;
  }
  return -1;
}

TInt3 NavNode::GetNormal() const {
  const TInt3 a = vertex1 - vertex0, b = vertex2 - vertex1;
  // The cross product of two successive edges, in 64 bits because the products outgrow an int.
  const int64_t x = TInt2::DetLong({a.y, a.z}, {b.y, b.z}), y = TInt2::DetLong({a.z, a.x}, {b.z, b.x}),
                z = TInt2::DetLong({a.x, a.y}, {b.x, b.y});
  // That of a large triangle is shortened until it fits, lest it point elsewhere.
  int64_t by = 1;
  while (!std::in_range<int>(x / by) || !std::in_range<int>(y / by) || !std::in_range<int>(z / by)) by *= 2;
  // One divisor for all three keeps the direction. A part of 10,000,000,000 is still too large at
  // 4 and fits at 8, as 1,250,000,000.
  const TInt3 normal(static_cast<int>(x / by), static_cast<int>(y / by), static_cast<int>(z / by));
  return normal == TInt3::zero ? TInt3::up : normal;
}

TInt3 NavNode::ClosestPointOnNodeXZ(const TInt3& p) const {
  for (int edge = 0; edge < 3; ++edge) {
    // The first edge that has the point outside decides. A point inside or on the border comes
    // back as it is.
    if (SideOfEdge(edge, p) > 0) return GetNearestPointOfSegment(GetVertex(edge), EdgeEnd(edge), p);
  }
  return p;
}

TInt3 NavNode::GetNearestPointOfSegment(const TInt3& start, const TInt3& end, const TInt3& p) {
  const TInt2 way = (end - start).xz();
  // The share of the way is the dot product over the squared length. From (0, 0) to (10, 0), the
  // point (4, 7) gives 40/100 and lands on (4, 0). The two ends must differ in x or z, or the
  // divisor is zero.
  const TInt2 nearest = start.xz() + way * TFraction(TInt2::DotLong(way, (p - start).xz()), way.sqrMagnitudeLong());
  return {nearest.x, p.y, nearest.y};
}

int NavNode::GetColinearEdge(const TInt3& a, const TInt3& b) const {
  for (int edge = 0; edge < 3; ++edge) {
    if (SideOfEdge(edge, a) == 0 && SideOfEdge(edge, b) == 0) return edge;
  }
  return -1;
}

int NavNode::GetColinearEdge(const TInt3& p) const {
  if (!ContainsPoint(p)) return -1;
  // A corner lies on two edges, and counting down gives the higher: corner 0 is on edges 0 and 2
  // and answers 2. A point inside runs through to -1.
  int edge = 2;
  while (edge >= 0 && SideOfEdge(edge, p) != 0) --edge;
  return edge;
}

int NavNode::EdgeIntersect(const TInt3& a, const TInt3& b, int startEdge, int count) const {
  for (int k = 0; k < count; ++k) {
    // Wraps around, so a start of 2 and a count of 2 test edges 2 and 0 and leave out edge 1.
    const int edge = (startEdge + k) % 3;
    if (Polygon::Intersects(GetVertex(edge), EdgeEnd(edge), a, b)) return edge;
  }
  return -1;
}

bool NavNode::ConnectWithNode(const NavNode& node) const {
  return std::ranges::any_of(connections, [&](const auto* connection) { return !!connection->GetNeighbour(node); });
}

NavEdge NavNode::GetNeighborByEdge(int edge, const TInt3& src, const TInt3& dest) const {
  const auto within = [](const TFraction& factor) { return factor >= 0 && factor <= 1; };
  for (const auto* connection : connections) {
    if (edge > 2 || connection->EdgeOf(*this) != edge) continue;
    const auto crossing = Polygon::IntersectionFactor(connection->leftPoint, connection->rightPoint, src, dest);
    // Both factors must be within 0 to 1, so that the crossing lies on the shared stretch and on
    // the way itself. If an edge of 10 is shared from 0 to 4 and from 4 to 10, a way through 7 is
    // at 7/4 of the first and at half of the second, which is taken.
    if (crossing && within(crossing->factor1) && within(crossing->factor2)) return connection->GetNeighbour(*this);
  }
  return {};
}

NavEdge NavNode::GetNeighborByEdgeAndPoint(int edge, const TInt3& vert) const {
  for (const auto* connection : connections) {
    // For a way through a corner: the link wanted is one that ends there.
    const bool touches = connection->leftPoint.IsEqualXZ(vert) || connection->rightPoint.IsEqualXZ(vert);
    if (touches && connection->EdgeOf(*this) == edge) return connection->GetNeighbour(*this);
  }
  return {};
}

std::optional<NavPortal> NavNode::GetPortal(const NavNode& toNode) const {
  for (const auto* connection : connections) {
    // Compared by address, so a copy of a node has no portal.
    if (GetNeighbour(*connection) == &toNode) return GetCorrectConnectPoint(*connection);
  }
  return {};
}

NavPortal NavNode::GetCorrectConnectPoint(const NodeConnection& connection) const {
  // The points are stored as seen from the left node. From the other side left and right change
  // places, and the funnel needs them in the direction of travel.
  if (connection.leftNode == this) return {connection.leftPoint, connection.rightPoint};
  return {connection.rightPoint, connection.leftPoint};
}
