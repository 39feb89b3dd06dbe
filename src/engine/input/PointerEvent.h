#pragma once
#include "base/maths/Maths.h"
#include "engine/nodes/Node.h"

class Camera;

// Where a pointer met the UI.
struct UiHit {
  Handle<Node> node;
  Vec3 point;  // in the world
  Camera* camera = nullptr;
};

// What a component is told of a pointer, or of a key.
struct PointerEvent {
  Vec2 position, delta, scroll;    // pixels from the bottom left
  int button = 0, pointerId = -1;  // -1: the mouse; touches count from 0
  Vec2 pressPosition;
  Camera* pressCamera = nullptr;
  Handle<Node> pressTarget, dragTarget;
  UiHit hit;
  bool dragging = false;
  bool brokenOff = false;  // of OnUp and OnEndDrag: not by the player, so nothing was tapped and nothing dropped
  bool used = false;
  Vec2 move;  // of OnMove: the way that the arrow keys ask for
};
