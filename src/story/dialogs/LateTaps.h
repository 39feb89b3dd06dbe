#pragma once
#include "engine/templates/Ui.h"

// Lies above the dialogs. Who taps through something taps once too often, and means nothing behind it, so for a moment
// a cover takes all taps. Who drags means what lies below, also once the cover has gone from under the finger.
class LateTaps : public Component {
 public:
  void Take();

  void OnCreate() override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& /*event*/) override {}

 private:
  Routine CoverForAMoment();

  Ui<Node> cover{this, "lateTaps"};
  Running covering;
};
