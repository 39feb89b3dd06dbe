/*
 * Fills a graph from its text: name, md5, bounds, then the counted nodes and the counted
 * connections, a line each. Deserialize empties the graph, has Read go through the sections by way
 * of a cursor over the lines, and readies the search and the walk once everything is in. The order
 * matters, because the cells and the connections keep the addresses of nodes, so the nodes must be
 * complete before either is made. A failure travels up as a Result and is logged in one place.
 */
#include "base/Log.h"
#include "scene/navigation/NavFields.h"
#include "scene/navigation/NavGraph.h"

// A cursor over the lines of the text. It holds views, so the text must outlive it. Callers look
// at Left or Count before Take, since taking beyond the last line throws.
class NavGraph::Lines {
 public:
  explicit Lines(std::string_view bytes) : lines(text::Lines(bytes.starts_with(mark) ? bytes.substr(3) : bytes)) {
    // A text that ends in a line break yields one empty line more, which would count as left.
    if (!lines.empty() && lines.back().empty()) lines.pop_back();
  }

  size_t Left() const { return lines.size() - taken; }
  size_t Taken() const { return taken; }
  std::string_view Take() { return lines.at(taken++); }

  // The rest of a line that opens a section; none, and an error line, for any other.
  std::optional<std::string_view> TakeHeading(std::string_view prefix, std::string_view section) {
    if (const auto line = Take(); line.starts_with(prefix)) return line.substr(prefix.size());
    Log::Error("[PathFinding] Deserialize {} error ", section);
    return {};
  }

  Result<size_t> Count(std::string_view number) const {
    const auto count = text::Parse<uint32_t>(number);
    if (!count) return Failure("a count is malformed");
    // Each item takes a line, so a count above the lines left is refused before the reading
    // begins. It also means that the loops over the count cannot run out of lines.
    if (*count > Left()) return Failure("the text is cut short");
    return *count;
  }

 private:
  static constexpr std::string_view mark = "\xEF\xBB\xBF";  // what some editors put before UTF-8
  std::vector<std::string_view> lines;
  size_t taken = 0;
};

bool NavGraph::Deserialize(std::string_view bytes) {
  Clear();
  Lines lines(bytes);
  const auto read = Read(lines);
  // Must come before Clear only for the nodes' sake of order; the name survives it. Taken is the
  // number of the line read last, counted from 1.
  if (!read) Log::Error("[PathFinding] Deserialize error:{}\nin {}, line {}", read.error(), name, lines.Taken());
  if (!read.value_or(false)) {
    Clear();
    return false;
  }
  search.Init(allNodes);
  walk.Init(allNodes.size());
  return true;
}

// False where a heading is wrong, which is logged already.
Result<bool> NavGraph::Read(Lines& lines) {
  const auto cutShort = Failure("the text is cut short");
  // Set before anything can fail, so that the error line can tell which mesh it was.
  name = lines.Left() ? lines.Take() : "";
  md5 = lines.Left() ? lines.Take() : "";

  if (!lines.Left()) return cutShort;
  const auto bounds = lines.TakeHeading(BOUNDS_PRIFIX, "bounds");
  if (!bounds) return false;
  TInt2 min, max;
  // "bound:0,0;5000,4000" gives the corners (0, 0) and (5000, 4000); the second number of each is
  // a z.
  if (!ReadNavFields(*bounds, ",;", min.x, min.y, max.x, max.y)) return Failure("the bounds are malformed");

  if (!lines.Left()) return cutShort;
  const auto nodeCount = lines.TakeHeading(NODE_PRIFIX, "Nodes");
  if (!nodeCount) return false;
  if (const auto read = ReadNodes(lines, *nodeCount, min, max); !read) return std::unexpected(read.error());

  // A text that ends here is refused, whereas a wrong heading in this place keeps the triangles,
  // without links.
  if (!lines.Left()) return cutShort;
  const auto connectionCount = lines.TakeHeading(CONNECTION_PRIFIX, "Connections");
  if (!connectionCount) return true;  // its triangles can still be stood on
  if (const auto read = ReadConnections(lines, *connectionCount); !read) return std::unexpected(read.error());
  return true;
}

Result<> NavGraph::ReadNodes(Lines& lines, std::string_view count, TInt2 min, TInt2 max) {
  const auto total = lines.Count(count);
  if (!total) return std::unexpected(total.error());
  while (allNodes.size() < *total) {
    auto node = NavNode::Deserialize(lines.Take());
    if (!node) return std::unexpected(node.error());
    // The index must be the place in the array, because ReadConnections finds the nodes to link by
    // it.
    if (node->index != NodeCount()) return Failure("node {} has the index {}", NodeCount(), node->index);
    for (const TInt2 corner : {node->vertex0.xz(), node->vertex1.xz(), node->vertex2.xz()}) {
      // A corner is inside if it moves neither bound: with a maximum of (10, 10), the corner (12,
      // 3) would make it (12, 10). The grid has no cells for what lies outside.
      const bool inside = TInt2::Min(min, corner) == min && TInt2::Max(max, corner) == max;
      if (!inside) return Failure("node {} leaves the bounds", node->index);
    }
    allNodes.push_back(std::move(*node));
  }
  // Not sooner, as the cells keep addresses and a growing vector moves its nodes.
  return RasterizeGraphNodes(min, max);
}

Result<> NavGraph::RasterizeGraphNodes(TInt2 min, TInt2 max) {
  // Subtracted in 64 bits, since the distance between two ints may not fit in one. Init refuses a
  // maximum below the minimum.
  if (auto made = rasterizer.Init(min, int64_t{max.x} - min.x, int64_t{max.y} - min.y, NodeCount()); !made) return made;
  for (const NavNode& node : allNodes) {
    rasterizer.AddTriangle(node.vertex0.xz(), node.vertex1.xz(), node.vertex2.xz(), node);
  }
  return {};
}

Result<> NavGraph::ReadConnections(Lines& lines, std::string_view count) {
  const auto total = lines.Count(count);
  if (!total) return std::unexpected(total.error());
  while (connections.size() < *total) {
    const auto read = NodeConnection::Deserialize(lines.Take(), allNodes);
    if (!read) return std::unexpected(read.error());
    // The nodes keep the address of this element, which a deque leaves in place as it grows.
    const NodeConnection& connection = connections.emplace_back(*read);
    // The connection's own pointers are to const nodes, so the writable ones are reached by index.
    allNodes[connection.leftNode->index].AddConnection(connection);
    allNodes[connection.rightNode->index].AddConnection(connection);
  }
  return {};
}
