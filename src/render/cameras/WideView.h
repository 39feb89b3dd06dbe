#pragma once
#include "engine/cameras/Camera.h"

// For scenes that were made for a wide screen: on a narrow one their camera sees as far to the sides, and more above
// and below.
class WideView : public Component {
 public:
  static float Of(float fov);
  void OnCreate() override;
  void OnFrame() override;

 private:
  Handle<Camera> camera;
  float wide = 0;  // what it sees on a wide screen
};
