#pragma once
#include "base/maths/TInt3.h"
#include "base/Result.h"

struct NavNode;

// The ends of an edge as somebody sees them who walks through it.
struct NavPortal {
  TInt3 left, right;
};

// A triangle and one of its edges, 0 to 2.
struct NavEdge {
  const NavNode* node = nullptr;
  int edge = -1;

  explicit operator bool() const { return node; }
};

// An edge that two triangles share.
struct NodeConnection {
  int index = 0;
  const NavNode *leftNode = nullptr, *rightNode = nullptr;
  uint32_t cost = 0;  // from one centre to the other
  uint8_t leftShareEdge = 0, rightShareEdge = 0;
  TInt3 leftPoint{}, rightPoint{};  // coming from `leftNode`

  static Result<NodeConnection> Deserialize(std::string_view line, std::span<const NavNode> nodes);
  void Serialize(const NavNode& node, std::string& out) const;  // only for its `leftNode`, so that it is written once

  NavEdge GetNeighbour(const NavNode& node) const {
    if (&node == leftNode) return {rightNode, rightShareEdge};
    return &node == rightNode ? NavEdge{leftNode, leftShareEdge} : NavEdge{};
  }
  int EdgeOf(const NavNode& node) const { return &node == leftNode ? leftShareEdge : rightShareEdge; }
};
