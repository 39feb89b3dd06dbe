#pragma once
#include "scene/navigation/NavNode.h"

// Where a straight way over the mesh ends. One that nothing blocks has its origin as `hitPoint`.
struct NavHit {
  TInt3 origin{}, end{}, hitPoint{};
  const NavNode* node = nullptr;       // the triangle that it ended in
  TInt3 tangentStart{}, tangentEnd{};  // the edge that blocks it

  float distance() const { return static_cast<float>((hitPoint - origin).magnitude()); }  // in thousandths
  std::string ToString() const {
    return fmt::format("origin:{} end: {} point:{} node:{} tangentOrigin:{} tangentEnd:{}", origin.ToString(),
                       end.ToString(), hitPoint.ToString(), node ? node->index : -1, tangentStart.ToString(),
                       tangentEnd.ToString());
  }
};
