#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

// Shows how many times faster something runs. What a press does is its owner's business.
class SpeedUpButton : public Component {
 public:
  void SetSpeedUpMultiplier(int multiplier) { speedUpMultiplierText = fmt::format("x{}", multiplier); }
  void OnClick(PointerEvent&) override { onClick(); }

  Callback<void()> onClick;

 private:
  Ui<Text> speedUpMultiplierText{this, "speedUpMultiplierText"};
};
