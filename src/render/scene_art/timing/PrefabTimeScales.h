#pragma once
#include "engine/templates/Ui.h"
#include "render/scene_art/TuningOverlay.h"

class Text;

struct Slower {
  float timePoint = 0, slowFactor = 1;
};

// Slows the whole game along a timeline of real seconds, for as long as it is enabled.
class PrefabTimeScales : public Component {
 public:
  Setting<std::vector<Slower>> slowers{this, "slowers"};  // in order of time; before the first one nothing is slowed

  void OnEnable() override;
  void OnFrame() override;
  void OnDisable() override;

 private:
  void ShowFigures();

  float currTimeline = 0;
  int index = 0;
  std::optional<TuningOverlay> overlay;
  Handle<Text> label;
};
