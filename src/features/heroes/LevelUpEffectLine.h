#pragma once
#include "base/Log.h"
#include "engine/nodes/Component.h"

// A spark that flies from a material to the bar which it fills.
class LevelUpEffectLine : public Component {
 public:
  void StartMove(Callback<void()> /*arrived*/) { NOT_BUILT("the flight of a spark"); }
  void Reset() { NOT_BUILT("the flight of a spark"); }
};
