#pragma once
#include "scene/navigation/NavHit.h"

// Follows a straight way from triangle to triangle, until it ends or meets the border of the mesh.
class NavWalk {
 public:
  void Init(size_t nodeCount) { mostSteps = 4 * nodeCount + 16; }

  bool Linecast(const NavNode& first, NavHit& hit);  // from its `origin` to its `end`; whether that is blocked

  // The point that is reached, sliding along the border; `node` follows. `startEdge` is -1 unless `src` lies outside
  // that edge. `interactPoint` is set where the border is met.
  TInt3 MoveFromNode(const NavNode*& node, int startEdge, const TInt3& src, const TInt3& dest, TInt3& interactPoint);

 private:
  // A triangle that touches a point with its corner or, `onEdge`, with its edge `index`.
  struct TMNodeInfo {
    const NavNode* node;
    int index;
    TInt3 v0, v1, v2;  // the point, and the corners after and before it
    bool onEdge;

    bool Faces(const TInt3& target) const;
    std::pair<TFraction, int> GetCosineAngle(const TInt3& dest) const;  // of the better of its two edges, and that edge
  };

  // A triangle, and those of its edges by which the way may leave it.
  struct Exits {
    const NavNode* node;
    int startEdge = 0, count = 3;

    static Exits Behind(const NavEdge& entry) { return {entry.node, entry.edge + 1, 2}; }
    int Crossed(const TInt3& from, const TInt3& to) const { return node->EdgeIntersect(from, to, startEdge, count); }
  };

  void GetAllNodesByVert(const NavNode& node, const TInt3& point);
  std::optional<Exits> LeaveCorner(const NavNode& node, const TInt3& corner, const TInt3& target);
  NavEdge BestEdgeOfFan(const TInt3& dest) const;

  std::vector<TMNodeInfo> nodeInfos;  // the fan around the corner that was left last
  size_t mostSteps = 0;               // the connections of a damaged mesh may lead in circles
};
