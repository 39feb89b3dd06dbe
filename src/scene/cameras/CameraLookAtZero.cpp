#include "engine/templates/Class.h"

namespace {
// Keeps its node turned towards the origin of its parent, from when the node first moves.
class CameraLookAtZero : public Component {
 public:
  void OnStart() override { placed = node.ToWorldMatrix(); }
  void OnFrame() override {
    hasMoved = hasMoved || node.ToWorldMatrix() != placed;
    if (hasMoved) node.LookAt(node.Parent() ? node.Parent()->Position() : Vec3::zero);
  }

 private:
  Mat4 placed;
  bool hasMoved = false;
};
}

static Class<CameraLookAtZero> cameraLookAtZeroEntry{"CameraLookAtZero"};
