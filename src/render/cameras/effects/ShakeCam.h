#pragma once
#include "engine/templates/Ui.h"

// Lets its node waver for ever, like a camera that is held by hand.
class ShakeCam : public Component {
 public:
  enum class NoiseType { None, Position, Rotation, Dual };

  Setting<NoiseType> type{this, "type", NoiseType::Dual};
  Setting<float> positionShakeSpeed{this, "positionShakeSpeed", 0.1f};
  Setting<Vec3> positionShakeRange{this, "positionShakeRange", Vec3{0.1f, 0.1f, 0.1f}};
  Setting<float> rotationShakeSpeed{this, "rotationShakeSpeed", 0.1f};
  Setting<Vec3> rotationShakeRange{this, "rotationShakeRange", Vec3{4, 4, 4}};

  void OnStart() override;
  void OnFrame() override;

 private:
  Vec3 position;
  Quat initialRotation;
};
