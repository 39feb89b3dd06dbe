#pragma once
#include "engine/templates/Ui.h"

// Walks its node to a goal in a straight line.
class PathAgent : public Component {
 public:
  float Speed() const { return speed; }
  void SetSpeed(float value) { speed = value; }
  const std::optional<Vec3>& Goal() const { return goal; }  // none once it is reached
  void SetGoal(std::optional<Vec3> value) { goal = value; }

  void OnFrame() override;

 private:
  Setting<float> speed{this, "speed", 3.5f};
  std::optional<Vec3> goal;
};
extern template ClassInfo& ClassInfo::Of<PathAgent>();
