#include "scene/navigation/NavFunnel.h"

void NavFunnel::ModifyPath(std::span<const NavNode* const> corridor, const TInt3& start, const TInt3& end,
                           std::vector<TInt3>& points) {
  GetPortal(corridor, start, end);
  points.push_back(start);
  if (const auto first = FixFunnel()) Calculate(*first, points);
  points.push_back(end);
}

void NavFunnel::GetPortal(std::span<const NavNode* const> corridor, const TInt3& start, const TInt3& end) {
  portals.assign(1, {start, start});
  for (size_t i = 1; i < corridor.size(); ++i) {
    const NavNode &from = *corridor[i - 1], &to = *corridor[i];
    if (const auto portal = from.GetPortal(to)) {
      portals.push_back(*portal);
    } else {
      portals.push_back({from.position, from.position});
      portals.push_back({to.position, to.position});
    }
  }
  portals.push_back({end, end});
}

// Moves the start past portals that are the same as the next; none where all are.
std::optional<size_t> NavFunnel::FixFunnel() {
  for (size_t i = 0; i + 2 < portals.size(); ++i) {
    const NavPortal &next = portals[i + 1], &after = portals[i + 2];
    if (!next.left.IsEqualXZ(after.left) || !next.right.IsEqualXZ(after.right)) return i;
    portals[i + 1] = portals[i];
  }
  return {};
}

// The two sides of the funnel narrow portal by portal. Where one would cross the other, that one's end is a corner of
// the path, and the funnel begins anew from there.
void NavFunnel::Calculate(size_t first, std::vector<TInt3>& points) const {
  using Polygon::SideOf;
  TInt3 apex = portals[first].left;
  auto [left, right] = portals[first + 1];
  size_t leftIndex = first + 1, rightIndex = first + 1;
  const auto bendAt = [&](TInt3 corner, size_t index) {
    points.push_back(corner);
    apex = left = right = corner;
    return leftIndex = rightIndex = index;
  };
  for (size_t i = first + 2; i < portals.size(); ++i) {
    const NavPortal& portal = portals[i];
    if (SideOf(apex, right, portal.right) >= 0) {
      if (apex != right && SideOf(apex, left, portal.right) > 0) {
        i = bendAt(left, leftIndex);
        continue;
      }
      right = portal.right;
      rightIndex = i;
    }
    if (SideOf(apex, left, portal.left) <= 0) {
      if (apex != left && SideOf(apex, right, portal.left) < 0) {
        i = bendAt(right, rightIndex);
        continue;
      }
      left = portal.left;
      leftIndex = i;
    }
  }
}
