#pragma once
#include "base/Callback.h"
#include "base/maths/Vectors.h"
#include "framework/core/Singleton_Plano.h"
#include "ui/pages/JoystickModule.h"

class GameObj;

// Brings the stick on the screen and the taps beside it to whoever is being steered. That is one at a time.
class JoyStickManager : public Singleton_Plano<JoyStickManager> {
 public:
  using Action = Callback<void()>;
  using Move = Callback<void(Vec2 groundDirection)>;

  JoyStickManager();
  void RegisterJoyStick(Action start, Move move, Action stop);
  void UnRegisterJoyStick() { Lasting().End(); }
  // For a mode that looks for itself what was tapped.
  void RegisterSTJoyStick(Action start, Move move, Action stop, Action OnClickObj);
  void UnRegisterSTJoyStick() { UnRegisterJoyStick(); }

  void DisableClick() { takesClicks = false; }
  void EnableClick() { takesClicks = true; }
  static void NotifyClickObj(GameObj& object);  // as a tap on it does
  static GameObj* ObjectAt(Vec2 screenPoint);   // never the player's own

 private:
  void Connect(Action start, Move move, Action stop);
  void ShowModule();
  void CheckClickObj();

  JoystickModule module;
  bool takesClicks = true, isSteering = false;
};
