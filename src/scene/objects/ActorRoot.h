#pragma once
#include "engine/nodes/Component.h"
#include "scene/objects/GameObj.h"

// Leads from a figure's root node to the scene object that it shows.
class ActorRoot : public Component {
 public:
  Handle<GameObj> belongObj;

  bool IsPlayerSelf() const { return belongObj && belongObj->IsHostPlayer(); }
  bool IsInAutoPathState() const { return NotBuilt(); }
  bool IsAutoPathingToNpc() const { return NotBuilt(); }

 private:
  static bool NotBuilt() {
    NOT_BUILT("whether the figure is led along a path");
    return false;
  }
};
