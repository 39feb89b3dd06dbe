/*
 * Turns presses and drags into a direction over the ground. A press notes the camera's axes and
 * the knob's pull, then brings the base under the finger; an accepted drag measures the pull
 * again, gives it to the action manager and, if someone listens, calls the move listeners. A
 * release reports the end and, if no drag came before it, runs the click checks. The listeners are
 * shared by all sticks, so clearing them affects every one.
 */
#include "framework/input/Joystick.h"

#include "engine/cameras/Camera.h"
#include "engine/input/Input.h"
#include "framework/Events.h"
#include "framework/events/EventManager.h"
#include "framework/tools/UExtensions.h"
#include "render/cameras/CameraController.h"
#include "scene/GameObjActionManager.h"

namespace {
Class<Joystick> joystickEntry{"Joystick"};

bool MoveUnder(const Rect& rect, const PointerEvent& event) {
  const auto point = ScreenToWorld(rect, event.position, event.pressCamera);
  // Without a world point the rect stays where it was, and the caller learns it from the result.
  if (point) rect.node.SetPosition(*point);
  return point.has_value();
}
}

int Joystick::GetTouchCount() { return static_cast<int>(The<Input>().Touches().size()); }

void Joystick::ClearJoystickAction() {
  OnJoystickMoveStart().Clear();
  OnJoystickMove().Clear();
  OnJoystickMoveEnd().Clear();
}

void Joystick::LookThroughCamera() {
  const Camera* camera = MainCamera();
  if (!camera) return;
  right = camera->node.Right();
  forward = camera->node.Forward();
}

// How far the finger has pulled the knob, which follows it up to the radius.
Vec2 Joystick::GetJoyStickAxis(const PointerEvent& event) {
  MoveUnder(*joyControllerRect, event);
  const Vec2 offset = joyControllerRect->Anchored();
  if (Length(offset) <= joyStickRadius) return offset;
  // With a radius of 50, an offset of (60, 80) is 100 long and is pulled back to (30, 40).
  joyControllerRect->SetAnchored(Normalize(offset) * joyStickRadius);
  return joyControllerRect->Anchored();
}

void Joystick::OnDown(PointerEvent& event) {
  if (!CanActiveJoystick()) return;
  LookThroughCamera();
  isTouched = true;
  isMoved = false;
  lastPosition = event.position;
  touchedAxis = GetJoyStickAxis(event);
  OnJoystickMoveStart()(*this);
  if (MoveUnder(*joystickRect, event)) joyControllerRect->SetAnchored({});
}

void Joystick::OnDrag(PointerEvent& event) {
  if (!CanActiveJoystick()) return;
  // Set before the test of isTouched, so even a drag without an accepted press keeps the release
  // from counting as a tap.
  isMoved = true;
  if (!isTouched) return;
  if (CameraController::isReCaculateWhenTouched) LookThroughCamera();
  lastPosition = event.position;
  touchedAxis = GetJoyStickAxis(event);
  GameObjActionManager::Instance().SetJoyStickAxis(touchedAxis);
  if (OnJoystickMove().Count() == 0) return;
  EventManager::TriggerEvent(CommonEvent::JOYSTICKOPERATION);
  SetActiveEx(joystick, true);
  const Vec3 way = right * TouchedAxis().x + forward * TouchedAxis().y;
  // The height is dropped: with forward at (0, -0.6, 0.8), a stick pushed straight up gives {0,
  // 0.8}, which is shorter than 1.
  OnJoystickMove()(*this, {way.x, way.z});
}

void Joystick::LetGo() {
  isTouched = false;
  joyControllerRect->SetAnchored({});
  touchedAxis = {};
}

void Joystick::OnUp(PointerEvent& event) {
  if (!EnableJoystick) return;
  lastPosition = event.position;
  // Comes before the end listeners, so they already read a zero axis.
  LetGo();
  OnJoystickMoveEnd()(*this);
  SetActiveEx(joystick, false);
  // The exchange stands first so that isMoved is cleared for a broken-off press too.
  if (std::exchange(isMoved, false) || event.brokenOff) return;
  CheckClickObj()();
  CheckClickSTObj()();
}

void Joystick::ResetJoystick() {
  LetGo();
  SetActiveEx(joystick, false);
  OnJoystickMoveEnd()(*this);
}

void Joystick::BreakJoystick() {
  if (!std::exchange(isMoved, false)) return;
  ClearJoystickAction();
  SetActiveEx(joystick, false);
}

template ClassInfo& ClassInfo::Of<Joystick>();
