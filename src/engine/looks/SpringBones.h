#pragma once
#include "engine/templates/Ui.h"

// Hair and cloth that swing after their figure. Only the values are kept.
class SpringBones : public Component {
 public:
  float Drag() const { return drag; }

 private:
  Setting<float> stiffness{this, "stiffness", 0.01f}, drag{this, "drag", 0.4f};
};
