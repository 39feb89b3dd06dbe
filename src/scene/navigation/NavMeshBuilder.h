#pragma once
#include "scene/navigation/NavNode.h"

// Writes the text of a navigation mesh. Triangles that have two corners in common are connected.
class NavMeshBuilder {
 public:
  void AddTriangle(const TInt3& a, const TInt3& b, const TInt3& c, uint8_t area = 0);  // in either turning sense
  std::string Serialize(std::string_view name, std::string_view md5 = "") const;

 private:
  std::vector<NodeConnection> Connections() const;

  std::vector<NavNode> nodes;
};
