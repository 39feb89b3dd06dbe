#pragma once
#include "engine/nodes/Component.h"

// Cuts a figure in two along a plane, as it is posed now. Whole triangles go to one side, and the cut stays open.
// Its own node becomes one piece and a copy beside it the other; a side on which nothing lies has no piece.
class Slicer : public Component {
 public:
  using Done = Callback<void(Node* inFront, Node* behind)>;
  void Slice(const Plane& plane, int id, Done done);
};
