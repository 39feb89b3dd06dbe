#pragma once
#include "engine/looks/Surroundings.h"
#include "engine/templates/Ui.h"

// The surroundings as a scene writes them; left alone, a fine afternoon by the sea. They hold while it is the last
// one that became active.
//   Air  +Atmosphere zenith=#0A1030FF horizon=#404A70FF haze=#20284AFF fogEnd=120
class Atmosphere : public Component {
 public:
  Setting<Color> zenith{this, "zenith", {0.2f, 0.5f, 0.9f}}, horizon{this, "horizon", {0.99f, 0.89f, 0.76f}};
  Setting<Color> haze{this, "haze", {0.74f, 0.86f, 0.95f}};  // of the low sky and of the fog
  Setting<float> fogStart{this, "fogStart", 45.f}, fogEnd{this, "fogEnd", 600.f};
  Setting<Color> ambient{this, "ambient", Surroundings().ambient};
  Setting<Color> groundAmbient{this, "groundAmbient", Surroundings().groundAmbient};
  Setting<Surroundings::Grading> grading{this, "grading", {.vignette = 0.3f, .saturation = 1.08f}};

  void Apply() const;  // after a change
  void OnEnable() override;
  void OnDisable() override;
};
