/*
 * Turns a touch or the held pointer into a direction on the ground, once a frame. OnLateFrame
 * first runs Press or Release, which keep the start and the current place of the drag, and then
 * Steer, which reports their difference turned by the camera's rotation.
 */
#include "render/scene_art/walking/ArtCharacterJoystick.h"

#include "engine/cameras/Camera.h"
#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "render/cameras/CameraController.h"

static Class<ArtCharacterJoystick> artJoystickEntry{"ArtCharacterJoystick"};

static void AnchorIfThere(Rect* rect, Vec2 place) {
  if (rect) rect->SetAnchored(place);
}

void ArtCharacterJoystick::SetEnabled(bool enable) {
  if (inst) inst->node.SetActive(enable);
}

void ArtCharacterJoystick::OnLateFrame() {
  if (The<Input>().Held() || !The<Input>().Touches().empty()) {
    Press();
  } else {
    Release();
  }
  const bool moves = touchScreen && Steer();
  if (*content) (*content)->SetActive(moves);
}

void ArtCharacterJoystick::Press() {
  const Input& input = The<Input>();
  const TouchPoint finger = input.Touches().empty() ? TouchPoint{-1, input.Pointer()} : input.Touches().front();
  if (!touchScreen) {
    // Asked only until a drag has begun; after that it may pass over the pages.
    if (input.OverUi(finger.id)) return;
    touchPos = finger.position;
    LookThroughCamera();
    // From pixels to canvas units: 200 of 1000 pixels on a canvas 500 wide is 100.
    AnchorIfThere(*rectTransform, touchPos * canvasScale * Vec2{1.f / TheScreen().width, 1.f / TheScreen().height});
  }
  touchScreen = true;
  currentPos = finger.position;
  On_MoveStart();
}

void ArtCharacterJoystick::Release() {
  touchScreen = false;
  touchPos = currentPos = {};
  AnchorIfThere(*rectTransform, {});
  AnchorIfThere(*centerIconTransform, {});
  On_MoveEnd();
}

bool ArtCharacterJoystick::Steer() {
  const Vec2 changeVec = currentPos - touchPos;
  AnchorIfThere(*centerIconTransform, MoveTowards(Vec2(), changeVec, float(innerChangeDis)));
  if (!On_Move.IsAlive() || changeVec == Vec2::zero) return false;
  if (CameraController::isReCaculateWhenTouched) LookThroughCamera();
  const Vec3 way = cameraFrame * Normalize(Vec3{changeVec.x, 0, changeVec.y});
  // A tilted camera turns part of the way into y, which is dropped, so the reported direction can
  // be shorter than 1.
  On_Move({way.x, way.z});
  return true;
}

void ArtCharacterJoystick::LookThroughCamera() { cameraFrame = MainCamera() ? MainCamera()->node.Rotation() : Quat(); }

void ArtCharacterJoystick::OnDisable() {
  // Ends a drag that is under way, so that the listeners hear of its end.
  if (touchScreen) Release();
}
