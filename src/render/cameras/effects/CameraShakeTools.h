#pragma once
#include "engine/animation/Curve.h"
#include "engine/cameras/Camera.h"

// Shakes a camera along written curves, at written times after its start.
class CameraShakeTools : public Component {
 public:
  enum class ShakeTypeEnum { Normal, Heavy };
  struct ShakeTrigger {
    float shakeTime = 0;
    ShakeTypeEnum shakeType = ShakeTypeEnum::Normal;
  };

  Maybe<Camera> theCamera{this, "theCamera"};
  Setting<std::vector<ShakeTrigger>> shakeTriggers{this, "shakeTriggers"};
  Setting<float> shakeDuration{this, "shakeDuration"};
  Setting<Curve> shakeCurveX{this, "shakeCurveX", still}, heavyShakeCurveX{this, "heavyShakeCurveX", still};
  Setting<Curve> shakeCurveY{this, "shakeCurveY", still}, heavyShakeCurveY{this, "heavyShakeCurveY", still};
  Setting<Curve> shakeCurveZ{this, "shakeCurveZ", still}, heavyShakeCurveZ{this, "heavyShakeCurveZ", still};

  void Shake();  // the one whose turn is next
  void OnFrame() override;

 private:
  Vec3 OffsetAt(float seconds) const;

  static inline const Curve still{.keys = {}};
  size_t index = 0;
  float passTime = 0, shakePassTime = 0;
  std::optional<ShakeTrigger> curShakeTrigger;  // while it shakes
};
