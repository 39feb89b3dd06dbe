#pragma once
#include "engine/input/PointerEvent.h"
#include "engine/templates/Ui.h"

// Lies over the field and hands it the player's finger.
class AutoChessEventPanel : public Component {
  void OnDown(PointerEvent& event) override;
  void OnUp(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnClick(PointerEvent& event) override;

  Setting<bool> RaycastSceneUI{this, "RaycastSceneUI", true};  // what floats over the pieces can be pressed
};
