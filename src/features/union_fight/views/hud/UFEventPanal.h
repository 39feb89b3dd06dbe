#pragma once
#include "engine/input/PointerEvent.h"
#include "engine/nodes/Component.h"

// Where a camera may be dragged to over a map of the sea, in x and z.
struct SeaBounds {
  float left = -70, right = 70, top = 20, bottom = -60;
  void Drag(Node& camera, Vec2 fingerMoved) const;  // the sea follows the finger: over the whole screen, the whole map
};

// Lies behind all pages of the sea fight: a press may mean something on the sea, and a drag moves the camera over it.
class UFEventPanal : public Component {
 public:
  using Pressed = Callback<void(Vec2 place)>;
  static UFEventPanal* Place(Pressed onPress);  // none without its template

  void OnStart() override;
  void OnDown(PointerEvent& press) override;
  void OnDrag(PointerEvent& drag) override;

 private:
  Pressed OnPointDownStart;
  SeaBounds bounds;
};
