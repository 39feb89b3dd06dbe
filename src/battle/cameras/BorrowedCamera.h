#pragma once
#include "engine/cameras/Camera.h"

// A camera that a rig carries through a shot, and how it was before.
class BorrowedCamera {
 public:
  void Mount(Camera& taken, const Node& rig, Node& mounter);
  void GiveBack() const;  // as it was
  void HangBack() const;  // it only hangs where it did

 private:
  Handle<Camera> camera;
  Handle<Node> parent;
  float fov = 0;
};
