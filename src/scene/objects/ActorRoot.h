#pragma once
#include "engine/nodes/Component.h"

class GameObj;

// Leads from a collider to the scene object that it belongs to. Without one, every answer is no.
class ActorRoot : public Component {
 public:
  Handle<GameObj> belongObj;

  bool IsPlayerSelf() const;
  bool IsInAutoPathState() const;
  bool IsAutoPathingToNpc() const;
};
