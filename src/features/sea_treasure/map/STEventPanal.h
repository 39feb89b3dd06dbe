#pragma once
#include "engine/input/PointerEvent.h"
#include "engine/nodes/Component.h"

// Lies behind the widgets of the treasure map, beside the stick: a tap means something on the sea, and a drag moves the
// camera over it until the ship is steered again.
class STEventPanal : public Component {
 public:
  void OnClick(PointerEvent& tap) override;
  void OnBeginDrag(PointerEvent& drag) override;
  void OnDrag(PointerEvent& drag) override;
};
