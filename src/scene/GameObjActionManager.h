#pragma once
#include "base/Log.h"
#include "base/maths/Maths.h"

// Notices how players behave in a scene.
struct GameObjActionManager {
  static void SetJoyStickAxis(Vec2) { NOT_BUILT("answers to a stick that is rocked to and fro"); }
};
