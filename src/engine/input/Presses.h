#pragma once
#include "base/maths/Shapes.h"
#include "engine/input/PointerEvent.h"
#include "engine/nodes/Node.h"

UiHit HitFirst(Vec2 point);  // the foremost of `HitAll` alone, in less time

// Something on the screen that a player could press now.
struct Pressable {
  Node* node;
  Vec2 point;  // on the screen; nothing lies above
};

std::vector<Pressable> PressablesShown();  // the hindmost first

// What would take a press if nothing lay above it.
std::vector<Node*> TakingPresses();

// Where on the screen a press on that area, in the frame's units, reaches the target. Else none, and `above` is what
// takes the press.
std::optional<Vec2> PointToPress(const Node& target, const Node& frame, const Area& area, const Node** above = nullptr);
bool IsWithinReach(const Node& target);  // of a press
void PressAt(Vec2 point);
