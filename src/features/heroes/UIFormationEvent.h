#pragma once
#include "engine/templates/Ui.h"

// Lets a slot of the hero screen be dragged onto another one.
class UIFormationEvent : public Component {
 public:
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;
};
