#pragma once
#include "engine/layout/Canvas.h"
#include "engine/templates/Ui.h"

// The stick on the screen that steers the player's character. Its base comes to wherever the finger goes down.
class Joystick : public Component {
 public:
  // Scenes add what they do when their UI has loaded, and take it off when they end.
  static Callbacks<Joystick&>& OnJoystickMoveStart() { return All().start; }
  static Callbacks<Joystick&, Vec2>& OnJoystickMove() { return All().move; }  // the way over the ground: x and z
  static Callbacks<Joystick&>& OnJoystickMoveEnd() { return All().end; }
  static Callbacks<>& CheckClickObj() { return All().click; }  // it was only tapped: look what lies under the finger
  static Callbacks<>& CheckClickSTObj() { return All().secondClick; }
  static void ClearJoystickAction();  // nobody hears of moves any more

  bool EnableJoystick = true;
  bool CanActiveJoystick() const { return EnableJoystick && GetTouchCount() < 2; }
  static int GetTouchCount();
  Vec2 TouchedAxis() const { return Normalize(touchedAxis); }
  Vec2 LastPointerEventPosition() const { return lastPosition; }

  void ResetJoystick();  // lets go of the stick
  void BreakJoystick();  // drops all who hear of moves, if it has been moved

  void OnDown(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnUp(PointerEvent& event) override;

 private:
  struct Listeners {
    Callbacks<Joystick&> start, end;
    Callbacks<Joystick&, Vec2> move;
    Callbacks<> click, secondClick;
  };
  static Listeners& All() { return The<Listeners>(); }

  void LookThroughCamera();
  Vec2 GetJoyStickAxis(const PointerEvent& event);
  void LetGo();

  Setting<float> joyStickRadius{this, "joyStickRadius", 50.f};
  Ui<Node> joystick{this, "joystick"};  // seen while it is moved
  Ui<Rect> joystickRect{this, "joystick/base"}, joyControllerRect{this, "joystick/base/knob"};
  Vec2 touchedAxis, lastPosition;
  Vec3 right = Vec3::right, forward = Vec3::forward;  // of the camera
  bool isTouched = false, isMoved = false;
};
extern template ClassInfo& ClassInfo::Of<Joystick>();
