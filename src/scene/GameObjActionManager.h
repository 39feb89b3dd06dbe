#pragma once
#include "base/Log.h"
#include "base/maths/Maths.h"

// Notices how players behave in a scene.
struct GameObjActionManager {
  static void SetJoyStickAxis(Vec2) { NOT_BUILT("answers to a stick that is rocked to and fro"); }

  static void Init() { NOT_BUILT("the actions that objects play"); }  // with each scene
  static void UnInit() {}
  static void PlayerSelfEnterIdleAction() { NOT_BUILT("what the idle player does"); }
  static void SetJoystickDetect(bool) { NOT_BUILT("shaking off the ice"); }
  static void SetEffect(int64_t /*guid*/, int /*modelId*/, int /*action*/, int /*stage*/, const Vec3& /*position*/) {
    NOT_BUILT("the effects of actions");
  }
};
