#pragma once
#include "engine/animation/Curve.h"
#include "engine/cameras/Camera.h"

// Leads a camera's field of view along a curve, anew each time it is enabled.
class PdCameraFovCtrl : public Component {
 public:
  Setting<Curve> fovCurve{this, "fovCurve"};
  Maybe<Camera> theCamera{this, "theCamera"};

  void OnEnable() override { passTime = 0; }
  void OnFrame() override;

 private:
  float passTime = 0;
};
