#pragma once
#include "engine/input/PointerEvent.h"
#include "engine/nodes/Component.h"

// Lies behind all pages of the sea fight: a drag moves the map, a press may mean something on it.
class UFEventPanal : public Component {
 public:
  using Pressed = Callback<void(Vec2 place)>;
  static UFEventPanal* Place(Pressed onPress);  // none without its template

  void OnDown(PointerEvent& press) override { onPointDownStart(press.position); }
  void OnDrag(PointerEvent& drag) override;

 private:
  Pressed onPointDownStart;
};
