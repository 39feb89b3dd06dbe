#pragma once
#include "engine/input/PointerEvent.h"
#include "engine/nodes/Component.h"

// Lies behind all pages of the treasure map: a tap means something on the sea, and a drag moves the camera over it.
class STEventPanal : public Component {
 public:
  static STEventPanal* Place();  // none without its template
  static void Remove();

  void OnClick(PointerEvent& tap) override;
  void OnBeginDrag(PointerEvent& drag) override;
  void OnDrag(PointerEvent& drag) override;

 private:
  static inline Handle<STEventPanal> placed;
  bool isDrag = false;  // the tap that ends a drag is none
};
