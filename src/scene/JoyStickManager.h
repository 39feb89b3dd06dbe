#pragma once
#include "base/Callback.h"
#include "base/Log.h"
#include "base/maths/Vectors.h"
#include "framework/core/Singleton_Plano.h"

// Brings the stick on the screen and the taps beside it to whoever is being steered.
class JoyStickManager : public Singleton_Plano<JoyStickManager> {
 public:
  using Action = Callback<void()>;
  using Move = Callback<void(Vec2 groundDirection)>;

  void RegisterJoyStick(Action /*start*/, Move /*move*/, Action /*stop*/) {
    NOT_BUILT("the stick, and taps on objects");
  }
  void UnRegisterJoyStick(Action /*start*/, Move /*move*/, Action /*stop*/) {}
};
