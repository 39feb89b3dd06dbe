#pragma once
#include "engine/templates/Ui.h"

// Swings like a pendulum that hangs from its parent, whatever the game's speed.
class move : public Component {
 public:
  void OnFrame() override;

 private:
  Setting<float> radius{this, "radius", 0.15f}, maxAngle{this, "maxAngle", 45.f};
  Setting<float> period{this, "period", 2.f};  // seconds
};
extern template ClassInfo& ClassInfo::Of<move>();
