#pragma once
#include "engine/nodes/Component.h"

// Lightning between two points.
class LightningEffect : public Component {
 public:
  void PlayLightningEffect(const Vec3& start, const Vec3& target);  // along the lines that are its direct children
};
