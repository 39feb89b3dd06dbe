#pragma once
#include "engine/nodes/Component.h"

// Would cut a figure in two along a plane. No cutting is built in, so it always answers that there are no pieces.
class Slicer : public Component {
 public:
  using Done = Callback<void(Node* inFront, Node* behind)>;
  void Slice(const Plane& /*plane*/, int /*id*/, Done done) { done(nullptr, nullptr); }
};
