#pragma once
#include "engine/templates/Ui.h"

// For what answers to the state of its node rather than to single events: whether a pointer is over it, whether it is
// pressed, whether it is selected. Code may report these too.
class PointerStates : public Component {
 public:
  virtual void OnHover(bool isOver) = 0;
  virtual void OnPress(bool isPressed) = 0;
  virtual void OnSelected(bool isSelected) { OnHover(isSelected); }

  void OnEnter(PointerEvent&) override { OnHover(true); }
  void OnExit(PointerEvent&) override { OnHover(false); }
  void OnDown(PointerEvent&) override { OnPress(true); }
  void OnUp(PointerEvent&) override { OnPress(false); }
  void OnSelect(PointerEvent&) override { OnSelected(true); }
  void OnDeselect(PointerEvent&) override { OnSelected(false); }
};
