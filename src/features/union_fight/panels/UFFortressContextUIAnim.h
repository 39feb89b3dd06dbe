#pragma once
#include "engine/widgets/Image.h"
#include "scene/world_ui/SceneUIRootNode.h"

// Fans its active children out over the upper half of a circle, which stays in sight.
class UFFortressContextUIAnim : public Component {
 public:
  static constexpr int Order = SceneUIRootNode::Order + 1;  // its panel must have its place first

  void Play();
  void SetEndPosition();
  void OnFrame() override;
  void OnLateFrame() override;

 private:
  void Place(float t, const Vec3& shake);

  Maybe<Image> BgCircle{this, "BgCircle"};
  Setting<float> radius{this, "radius", 80.f}, animDuration{this, "animDuration", 0.45f};
  Setting<Vec3> centerPoint{this, "centerPoint"}, lastShake{this, "lastShake", Vec3{0, 5, 0}};
  std::optional<float> startTime;  // while it plays
};
