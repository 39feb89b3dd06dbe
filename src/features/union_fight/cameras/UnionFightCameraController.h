/*
 * Holds one scale, which the fingers and outside callers both change through SetScale, and a
 * handle to the unit to follow. A new scale shows in the frame step, a new unit in the late one.
 */
#pragma once
#include "engine/cameras/Camera.h"

class UnionFightUnit;

// A camera that keeps beside a unit, at a distance that two fingers change.
class UnionFightCameraController : public Component {
 public:
  static constexpr float PassiveScaleMin = 0.2f, PassiveScaleMax = 1.5f;
  static UnionFightCameraController* Instance() { return instance; }

  Ui<Camera> lookCamera{this, "lookCamera"};
  Setting<Vec3> cameraOffset{this, "cameraOffset"};
  Setting<float> Threshold{this, "Threshold", 5.f};  // pixels
  Setting<float> ZoomInSpeed{this, "ZoomInSpeed", 1.f}, ZoomOutSpeed{this, "ZoomOutSpeed", 1.f};

  void SetUnit(UnionFightUnit* unit) { followUnit = unit; }
  float Scale() const { return vectorScale; }
  // A scale of 2 becomes 1.5 and one of 0 becomes 0.2, so the camera can't reach the point it
  // looks from afar at.
  void SetScale(float scale) { vectorScale = std::clamp(scale, PassiveScaleMin, PassiveScaleMax); }

  void OnCreate() override { instance = this; }
  void OnFrame() override;
  void OnLateFrame() override;

 private:
  using Fingers = std::array<Vec2, 2>;
  void HandleFingers();

  static inline Handle<UnionFightCameraController> instance;
  Handle<UnionFightUnit> followUnit;
  float vectorScale = 1;
  // Empty until both fingers have moved, and again once HandleFingers sees fewer than two.
  std::optional<Fingers> lastTochPoints;
};
