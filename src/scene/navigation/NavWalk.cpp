/*
 * Walks a straight way through the mesh, one triangle per step. Each step asks which of the
 * permitted edges the way crosses and moves on to the neighbour there, leaving out the edge it
 * came in by. At a corner that choice is ambiguous, so LeaveCorner gathers the fan of triangles
 * around it and picks one that faces the target. Linecast reports where the border blocks the way,
 * while MoveFromNode slides along it. Init has to set the step limit first, as it starts at 0.
 */
#include "scene/navigation/NavWalk.h"

#include "base/Log.h"
#include "scene/navigation/NavSlide.h"

bool NavWalk::TMNodeInfo::Faces(const TInt3& target) const {
  using Polygon::SideOf;
  // From a corner the target must lie in the wedge between the edges to `v1` and `v2`. From a
  // point on an edge it is enough to be on the right side of that edge. Targets exactly on a line
  // count, so the first such triangle of the fan wins.
  return onEdge ? SideOf(v2, v1, target) <= 0 : SideOf(v0, v2, target) >= 0 && SideOf(v0, v1, target) <= 0;
}

std::pair<TFraction, int> NavWalk::TMNodeInfo::GetCosineAngle(const TInt3& dest) const {
  const auto towards = [this](const TInt3& point) { return (point - v0).NormalizeTo(IntMath::Precision); };
  const TInt3 way = towards(dest);
  const int64_t ahead = TInt3::DotXZLong(way, towards(v1)), back = TInt3::DotXZLong(way, towards(v2));
  // The edge back from corner `index` is the one before it, so corner 0 gives edge 2. For a point
  // on an edge both directions belong to that same edge.
  return {{std::max(ahead, back), 1'000'000}, back >= ahead && !onEdge ? (index + 2) % 3 : index};
}

void NavWalk::GetAllNodesByVert(const NavNode& node, const TInt3& point) {
  constexpr size_t widestFan = 1024;  // so that a damaged mesh cannot use up the stack
  if (nodeInfos.size() == widestFan) return;
  if (std::ranges::find(nodeInfos, &node, &TMNodeInfo::node) != nodeInfos.end()) return;
  if (const int corner = node.GetVertexIndex(point); corner >= 0) {
    // The triangle is entered before its neighbours are visited, so that the search above finds it
    // and the recursion does not circle round the corner. A triangle that only touches with an
    // edge is entered below but not followed further.
    nodeInfos.push_back({&node, corner, node.GetVertex(corner), node.EdgeEnd(corner), node.EdgeEnd(corner + 1), false});
    for (const auto* connection : node.connections) GetAllNodesByVert(*node.GetNeighbour(*connection), point);
  } else if (const int edge = node.GetColinearEdge(point); edge >= 0) {
    nodeInfos.push_back({&node, edge, point, node.EdgeEnd(edge), node.GetVertex(edge), true});
  }
}

std::optional<NavWalk::Exits> NavWalk::LeaveCorner(const NavNode& node, const TInt3& corner, const TInt3& target) {
  nodeInfos.clear();
  GetAllNodesByVert(node, corner);
  for (const TMNodeInfo& info : nodeInfos) {
    // From corner 0 only the opposite edge 1 can be crossed, as the other two meet in the corner.
    // From a point on edge 0, edges 1 and 2 are left.
    if (info.Faces(target)) return Exits{info.node, info.index + 1, info.onEdge ? 2 : 1};
  }
  return {};
}

NavEdge NavWalk::BestEdgeOfFan(const TInt3& dest) const {
  NavEdge best;
  // Starting at zero admits only edges that lead less than a right angle away from the way. If
  // there are none, the result is empty and the mover stays put.
  TFraction bestCosine = TFraction::zero;
  for (const TMNodeInfo& info : nodeInfos) {
    if (const auto [cosine, edge] = info.GetCosineAngle(dest); cosine > bestCosine) {
      best = {info.node, edge};
      bestCosine = cosine;
    }
  }
  return best;
}

bool NavWalk::Linecast(const NavNode& first, NavHit& hit) {
  const TInt3 end = hit.end;
  TInt3 at = hit.origin;
  Exits exits{&first};
  const auto stop = [&](const TInt3& point, const TInt3& tangentStart = {}, const TInt3& tangentEnd = {}) {
    hit = {hit.origin, end, point, exits.node, tangentStart, tangentEnd};
    return true;
  };
  for (size_t step = 0; step < mostSteps; ++step) {
    const int corner = exits.node->GetVertexIndex(at);
    if (corner >= 0) {
      const auto onward = LeaveCorner(*exits.node, at, end);
      if (!onward) return stop(at, at, exits.node->EdgeEnd(corner));
      exits = *onward;
    }
    const NavNode& node = *exits.node;
    const int edge = exits.Crossed(at, end);
    if (edge < 0) {
      // An unblocked way is reported with its origin as the point, so the point means something
      // only when the result is true.
      if (node.ContainsPoint(end)) return !stop(hit.origin);
      const int along = node.GetColinearEdge(at, end);
      if (along < 0) break;
      const bool backwards = TInt3::DotXZLong(end - at, node.EdgeEnd(along) - node.GetVertex(along)) <= 0;
      // The way runs along this edge. It goes on from a corner, where the next step searches the
      // fan again.
      at = corner >= 0 && backwards ? node.GetVertex(along) : node.EdgeEnd(along);
    } else if (const NavEdge entry = node.GetNeighborByEdge(edge, at, end)) {
      exits = Exits::Behind(entry);
    } else {
      const TInt3 &from = node.GetVertex(edge), &to = node.EdgeEnd(edge);
      const auto crossing = Polygon::IntersectionFactor(from, to, at, end);
      if (!crossing) {
        Log::Error("LineCast error");
        return stop(at);
      }
      // Only a hit strictly between the ends of a border edge blocks at once. At factor 0 or 1 the
      // way goes through a corner, and the triangles around that may let it pass.
      if (crossing->factor1 != 0 && crossing->factor1 != 1) {
        return stop(TInt3::Lerp(from, to, crossing->factor1), from, to);
      }
      at = crossing->factor1 == 0 ? from : to;  // it may slip past a corner that it only touches
    }
  }
  Log::Error("[PathFinding]line cast 错误");
  return stop(at);
}

TInt3 NavWalk::MoveFromNode(const NavNode*& node, int startEdge, const TInt3& src, const TInt3& dest,
                            TInt3& interactPoint) {
  if (!node) return src;
  const auto slide = [&](int edge) { return NavSlide::MoveAlongEdge(*node, edge, src, dest, interactPoint); };
  Exits exits = startEdge < 0 ? Exits{node} : Exits{node, startEdge, 2};
  for (size_t step = 0; step < mostSteps; ++step) {
    if (exits.node->GetVertexIndex(src) >= 0) {
      if (const auto onward = LeaveCorner(*exits.node, src, dest)) {
        exits = *onward;
      } else {
        const NavEdge best = BestEdgeOfFan(dest);
        // `slide` reads `node` when it is called, so the triangle that owns the edge must be set
        // first.
        node = best ? best.node : exits.node;
        return best ? slide(best.edge) : src;
      }
    }
    node = exits.node;
    const int edge = exits.Crossed(src, dest);
    if (edge < 0) {
      if (node->ContainsPoint(dest)) return dest;
      if (const int along = node->GetColinearEdge(src, dest); along >= 0) return slide(along);
      break;
    }
    const NavEdge entry = node->GetNeighborByEdge(edge, src, dest);
    // No neighbour means that this edge is the border.
    if (!entry) return slide(edge);
    exits = Exits::Behind(entry);
  }
  Log::Error("[PathFinding]无法移动");
  return src;
}
