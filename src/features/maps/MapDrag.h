#pragma once
#include "engine/templates/Ui.h"

// Tells where a finger goes down on a map and where it drags, in units of the page from the map's middle.
class MapDrag : public Component {
 public:
  Callback<void(Vec2)> onDown, onDrag;

  void OnDown(PointerEvent& event) override { Tell(onDown, event); }
  void OnDrag(PointerEvent& event) override { Tell(onDrag, event); }

 private:
  void Tell(const Callback<void(Vec2)>& who, const PointerEvent& event) const;
};
