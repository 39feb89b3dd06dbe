#pragma once
#include "engine/input/PointerEvent.h"
#include "engine/nodes/Component.h"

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
  float cameraLeftLimit = -70, cameraRightLimit = 70, cameraTopLimit = 20, cameraBottomLimit = -60;
};
