/*
 * Reads and writes a connection as one line of fields separated by semicolons, in the same order
 * both ways. The two triangles are indexes in the text but pointers into `nodes` in memory, so
 * that array must stay where it is as long as the connection is used.
 */
#include "scene/navigation/NodeConnection.h"

#include "scene/navigation/NavFields.h"
#include "scene/navigation/NavNode.h"

Result<NodeConnection> NodeConnection::Deserialize(std::string_view line, std::span<const NavNode> nodes) {
  NodeConnection read;
  uint32_t left = 0, right = 0;
  if (!ReadNavFields(line, ";", read.index, left, right, read.cost, read.leftShareEdge, read.rightShareEdge,
                     read.leftPoint, read.rightPoint)) {
    return Failure("a connection is malformed");
  }
  // Checking the larger index covers both: with 10 nodes, 9 passes and 10 is refused.
  if (std::max(left, right) >= nodes.size()) return Failure("connection {} leads to no node", read.index);
  read.leftNode = &nodes[left];
  read.rightNode = &nodes[right];
  return read;
}

void NodeConnection::Serialize(const NavNode& node, std::string& out) const {
  if (&node != leftNode) return;
  out += fmt::format("{};{};{};{};{};{};{};{}\n", index, leftNode->index, rightNode->index, cost, leftShareEdge,
                     rightShareEdge, leftPoint.Seriealize(), rightPoint.Seriealize());
}
