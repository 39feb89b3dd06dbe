/*
 * Collects triangles and writes them as the text that NavGraph::Deserialize reads. AddTriangle
 * brings each into the clockwise sense, and Connections relies on this to find neighbours by their
 * shared edges. Serialize derives the bounds and the links anew at each call.
 */
#include "scene/navigation/NavMeshBuilder.h"

#include "scene/navigation/NavGraph.h"

void NavMeshBuilder::AddTriangle(const TInt3& a, const TInt3& b, const TInt3& c, uint8_t area) {
  const int64_t side = Polygon::SideOf(a, b, c);
  // Corners in one line seen from above enclose no ground. Leaving before the index is given keeps
  // the indices without gaps, as the reader demands.
  if (side == 0) return;
  NavNode node{.index = static_cast<int>(nodes.size()), .area = area, .vertex0 = a, .vertex1 = b, .vertex2 = c};
  if (side > 0) std::swap(node.vertex1, node.vertex2);
  node.UpdatePositionFromVertices();
  nodes.push_back(node);
}

std::vector<NodeConnection> NavMeshBuilder::Connections() const {
  const auto key = [](const TInt3& from, const TInt3& to) { return std::array{from.x, from.z, to.x, to.z}; };
  std::map<std::array<int, 4>, NavEdge> earlier;
  std::vector<NodeConnection> connections;
  for (const NavNode& node : nodes) {
    for (uint8_t edge = 0; edge < 3; ++edge) {
      const TInt3 &from = node.GetVertex(edge), &to = node.EdgeEnd(edge);
      earlier[key(from, to)] = {&node, edge};
      // Two clockwise neighbours run along their common edge in opposite directions: one from (0,
      // 0) to (0, 5), the other back. The later triangle finds the earlier one, so a pair is
      // linked once. Heights are not compared.
      const auto twin = earlier.find(key(to, from));
      if (twin == earlier.end()) continue;
      const auto [other, otherEdge] = twin->second;
      const auto cost = static_cast<uint32_t>((other->position - node.position).costMagnitude());
      connections.push_back(
          {static_cast<int>(connections.size()), &node, other, cost, edge, static_cast<uint8_t>(otherEdge), from, to});
    }
  }
  return connections;
}

std::string NavMeshBuilder::Serialize(std::string_view name, std::string_view md5) const {
  // Starting at a real corner keeps the bounds tight for a mesh far from zero. Without triangles
  // they are all zero.
  TInt2 min = nodes.empty() ? TInt2::zero : nodes[0].vertex0.xz(), max = min;
  for (const NavNode& node : nodes) {
    for (const TInt3& corner : {node.vertex0, node.vertex1, node.vertex2}) min.Min(corner.xz()), max.Max(corner.xz());
  }
  auto out = fmt::format("{}\n{}\n{}{},{};{},{}\n", name, md5, NavGraph::BOUNDS_PRIFIX, min.x, min.y, max.x, max.y);
  out += fmt::format("{}{}\n", NavGraph::NODE_PRIFIX, nodes.size());
  for (const NavNode& node : nodes) node.Serialize(out);
  const auto connections = Connections();
  out += fmt::format("{}{}\n", NavGraph::CONNECTION_PRIFIX, connections.size());
  for (const NodeConnection& connection : connections) connection.Serialize(*connection.leftNode, out);
  return out;
}
