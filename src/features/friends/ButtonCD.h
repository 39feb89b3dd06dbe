#pragma once
#include "engine/widgets/Button.h"

// Keeps the button below it quiet while the search for players rests, also across pages.
class ButtonCD : public Component {
 public:
  Setting<float> CD{this, "CD", 5.f};  // seconds

  void OnCreate() override;
  void Init();
  void StartCD();
  void Restore();

 private:
  Handle<Button> button;
};
