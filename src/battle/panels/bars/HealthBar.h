#pragma once
#include "engine/widgets/Theme.h"
#include "ui/progress/ProgressBarByMask.h"

// The bar of a unit or of a whole side. A loss leaves a pale trail, and what a curse has taken of the maximum is
// marked at its end. It makes its own parts.
class HealthBar : public ProgressBarByMaskCutMaxHp {
 public:
  void SetHealth(double hp, double maxHp, double sourceMaxHp, bool immediately);
  void SetPaint(theme::Paint value);

  void OnCreate() override { SetPaint(paint); }
  static void Blank(Node& node);

 private:
  Setting<theme::Paint> paint{this, "paint", theme::Paint::Filled};
};
