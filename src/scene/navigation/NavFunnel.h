#pragma once
#include "scene/navigation/NavNode.h"

// Pulls a string tight through a corridor of triangles.
class NavFunnel {
 public:
  // Appends the start, the corners at which the string bends, and the end.
  void ModifyPath(std::span<const NavNode* const> corridor, const TInt3& start, const TInt3& end,
                  std::vector<TInt3>& points);

 private:
  void GetPortal(std::span<const NavNode* const> corridor, const TInt3& start, const TInt3& end);
  std::optional<size_t> FixFunnel();
  void Calculate(size_t first, std::vector<TInt3>& points) const;

  std::vector<NavPortal> portals;
};
