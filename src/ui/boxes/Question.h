#pragma once
#include "engine/nodes/Component.h"

// Lies on a box whose answer a routine waits for.
struct Question : Component {
  Handle<Component> asker;
  bool isHidden = false;

  static void ShowThoseOfAwake();  // nobody else would hear the answer; for a talk the scene hides all questions
};
