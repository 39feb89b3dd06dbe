#pragma once
#include "scene/navigation/NavFunnel.h"
#include "scene/navigation/NavNodeRasterizer.h"
#include "scene/navigation/NavSearch.h"
#include "scene/navigation/NavWalk.h"

// The walkable ground of one scene. An empty one finds nothing. A `hint` is the triangle that the caller was in last;
// it may be none, elsewhere, or of a mesh that is gone.
class NavGraph {
 public:
  static constexpr std::string_view BOUNDS_PRIFIX = "bound:", NODE_PRIFIX = "nodes:",
                                    CONNECTION_PRIFIX = "connections:";

  NavGraph() = default;
  NavGraph(const NavGraph&) = delete;  // its parts point at each other
  NavGraph& operator=(const NavGraph&) = delete;

  bool Deserialize(std::string_view bytes);  // a text that is refused is logged, and leaves only its name
  void Clear();

  const std::string& Name() const { return name; }
  const std::string& Md5() const { return md5; }
  std::span<const NavNode> AllNodes() const { return allNodes; }
  int NodeCount() const { return static_cast<int>(allNodes.size()); }
  int ConnectionCount() const { return static_cast<int>(connections.size()); }
  const NavNodeRasterizer& Rasterizer() const { return rasterizer; }

  // The triangle that holds the point; for the "nearest" ones, else the one of its cell whose centre is nearest.
  const NavNode* GetLocatedByRasterizer(const TInt3& p, const NavNode* hint = nullptr) const;
  const NavNode* GetNearestByRasterizer(const TInt3& p, const NavNode* hint = nullptr) const;
  const NavNode* GetNearestByRasterizerAndPoint(const TInt3& p, TInt3& clamped) const;
  const NavNode* FindNearestByRasterizer(const TInt3& p, int maxRange) const;  // in rings of cells; -1: all

  std::optional<float> GetHeight(const Vec3& p) const;  // by the plane of the nearest triangle
  std::optional<TInt> GetGroundY(const TInt3& p) const;
  static float CalculateY(const Vec3& p, const NavNode& node);
  static float CalculateY_Clamped(const Vec3& p, const NavNode& node);
  static void CalculateY(TInt3& p, const NavNode& node) { p.y = IntMath::Fix(CalculateY(p.vec3(), node)); }

  // `path` becomes the start, the corners and the end.
  bool FindPath(const TInt3& start, const TInt3& end, std::vector<TInt3>& path, const NavNode* hint = nullptr);

  // Whether the straight way is blocked or begins off the mesh.
  bool Linecast(const TInt3& origin, const TInt3& end, const NavNode* hint, NavHit& hit);
  bool Linecast(const TInt3& origin, const TInt3& end, const NavNode* hint = nullptr);

  // What is left of `delta` when the mover slides along the border instead of leaving the mesh.
  TInt3 Move(const TInt3& src, const TInt3& delta, const NavNode*& hint);
  TInt3 Move(const TInt3& src, const TInt3& delta, const NavNode*& hint, bool& collided, TInt3& interactPoint);
  NavEdge IntersectByRasterizer(const TInt3& start, const TInt3& end) const;  // the first edge that the way meets

 private:
  class Lines;
  Result<bool> Read(Lines& lines);
  Result<> ReadNodes(Lines& lines, std::string_view count, TInt2 min, TInt2 max);
  Result<> ReadConnections(Lines& lines, std::string_view count);
  Result<> RasterizeGraphNodes(TInt2 min, TInt2 max);

  bool Owns(const NavNode* node) const;
  TInt3 InternalMove(const TInt3& src, const TInt3& delta, const NavNode*& hint, TInt3& interactPoint);
  NavEdge CheckObjIntersects(const TInt3& start, const TInt3& end, int64_t gridX, int64_t gridY) const;

  std::string name, md5;
  std::vector<NavNode> allNodes;
  std::deque<NodeConnection> connections;
  NavNodeRasterizer rasterizer;
  NavSearch search;
  NavFunnel funnel;
  NavWalk walk;
};
