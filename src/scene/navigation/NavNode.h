#pragma once
#include "base/maths/Polygon.h"
#include "scene/navigation/NodeConnection.h"

// A triangle of walkable ground. Its corners run clockwise seen from above; edge k leads from corner k to the next.
struct NavNode {
  int index = 0;     // its place in the mesh
  uint8_t area = 0;  // paths stay within one
  TInt3 position{};  // its centre
  TInt3 vertex0{}, vertex1{}, vertex2{};
  std::vector<const NodeConnection*> connections{};

  static Result<NavNode> Deserialize(std::string_view line);
  void Serialize(std::string& out) const;
  std::string ToString() const;

  static constexpr int GetVertexCount() { return 3; }
  const TInt3& GetVertex(int i) const { return i == 0 ? vertex0 : i == 1 ? vertex1 : vertex2; }
  const TInt3& EdgeEnd(int edge) const { return GetVertex((edge + 1) % 3); }
  int GetVertexIndex(const TInt3& p) const;  // by x and z; -1 where it is no corner
  void UpdatePositionFromVertices() { position = (vertex0 + vertex1 + vertex2) / 3.f; }
  TInt3 GetNormal() const;  // of any length

  // Edges and corners belong to it.
  bool ContainsPoint(const TInt3& p) const {
    using Polygon::SideOf;
    return SideOf(vertex0, vertex1, p) <= 0 && SideOf(vertex1, vertex2, p) <= 0 && SideOf(vertex2, vertex0, p) <= 0;
  }
  TInt3 ClosestPointOnNodeXZ(const TInt3& p) const;
  static TInt3 GetNearestPointOfSegment(const TInt3& start, const TInt3& end, const TInt3& p);  // on its endless line

  // These answer an edge, or -1.
  int GetColinearEdge(const TInt3& a, const TInt3& b) const;
  int GetColinearEdge(const TInt3& p) const;
  int EdgeIntersect(const TInt3& a, const TInt3& b, int startEdge = 0, int count = 3) const;

  void AddConnection(const NodeConnection& connection) { connections.push_back(&connection); }
  const NavNode* GetNeighbour(const NodeConnection& connection) const { return connection.GetNeighbour(*this).node; }
  bool ConnectWithNode(const NavNode& node) const;
  // An edge may border on several triangles: the one that the way from `src` to `dest` leads into.
  NavEdge GetNeighborByEdge(int edge, const TInt3& src, const TInt3& dest) const;
  NavEdge GetNeighborByEdgeAndPoint(int edge, const TInt3& vert) const;
  std::optional<NavPortal> GetPortal(const NavNode& toNode) const;
  NavPortal GetCorrectConnectPoint(const NodeConnection& connection) const;

 private:
  int64_t SideOfEdge(int edge, const TInt3& p) const { return Polygon::SideOf(GetVertex(edge), EdgeEnd(edge), p); }
};
