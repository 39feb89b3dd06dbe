#pragma once
#include "engine/templates/Ui.h"

// A model that lies along x, and is stretched between two points.
class ArtLineObject : public Component {
 public:
  void SetEndpoints(const Vec3& start, const Vec3& end, bool worldSpace);
  Setting<float> length{this, "length"};  // of the model at scale 1
};
