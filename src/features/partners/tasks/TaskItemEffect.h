#pragma once
#include "engine/nodes/Component.h"

// Cards fly in from the right, one after the other, and swing until they hang still. They are hidden afterwards, in
// favour of those that they stand for. It ends with its runner's routines.
struct TaskItemEffect {
  static constexpr float Width = 326;  // from one card to the next
  static Routine DoMain(Component& runner, std::vector<Node*> cards);

 private:
  static Routine DoOne(Node& card, float endPosX);
};
