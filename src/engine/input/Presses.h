#pragma once
#include "engine/nodes/Node.h"

// Something on the screen that a player could press now.
struct Pressable {
  Node* node;
  Vec2 point;  // on the screen; nothing lies above
};

std::vector<Pressable> PressablesShown();  // the hindmost first
void PressAt(Vec2 point);
