/*
 * Decides which camera moves are allowed and queues them on the controller. OnFrame adds the
 * follow step, reads a pinch and then lets the controller run one command, so a call such as GoTo
 * takes effect in a later step, not at once. The player's drags and zooms are dropped while the
 * queue is locked; the game's zooms and moves to a target are queued all the same.
 */
#include "features/war_chess/camera/WarChessCameraInput.h"

#include "engine/input/Input.h"
#include "engine/templates/Class.h"
#include "features/war_chess/camera/WarChessCameraCommand.h"
#include "render/cameras/CameraTools.h"

static Class<WarChessCameraInput> warChessCameraInputEntry{"WarChessCameraInput"};

static float ZoomStep(float scale) { return std::clamp(scale, -0.5f, 0.5f); }

WarChessCameraInput& WarChessCameraInput::Instance() {
  return CameraTools::Instance().warChessCamera->GetOrAdd<WarChessCameraInput>();
}

void WarChessCameraInput::Init(int mapId) {
  followed = nullptr;
  oldSqrDistance = 0;
  warChessCameraController->InitWarChessCamera(*CameraTools::Instance()._warChessCamera, mapId);
}

bool WarChessCameraInput::CanMove() {
  // Cleans up as well: when the node is inactive, the target, the queue and the lock are gone
  // after this call. That is why even the stopping methods may simply return.
  if (!node.ActiveInTree()) StopAllMovement();
  return node.ActiveInTree();
}

template <class Command, class... Values>
void WarChessCameraInput::Queue(Values&&... values) {
  warChessCameraController->AddCameraCommand(std::make_shared<Command>(std::forward<Values>(values)...));
}

void WarChessCameraInput::Translate(Vec2 delta) {
  if (CanMove() && !IsLocked()) Queue<WarChessCameraMoveCommand>(delta);
}

void WarChessCameraInput::ZoomByMouse(float scale) {
  if (CanMove() && !IsLocked()) Queue<WarChessCameraZoomCommand>(ZoomStep(scale));
}

void WarChessCameraInput::Zoom(float scale, Callback<void()> onFinish, float duration) {
  // When nothing is queued, as with a scale of 1, onFinish is not called.
  if (CanMove() && scale != 1) Queue<WarChessCameraZoomToCommand>(scale, duration, std::move(onFinish));
}

void WarChessCameraInput::GoTo(Node* target, bool isTween) {
  if (CanMove() && target) Queue<WarChessCameraMoveToTargetCommand>(*target, isTween);
}

void WarChessCameraInput::StartFollowTarget(Node* target, bool isDynamicFollow) {
  if (!CanMove()) return;
  followed = target;
  if (!target) return;
  needDynamicFollow = isDynamicFollow;
  warChessCameraController->isCommandQueueLocked = true;
  // Otherwise the first dynamic step would be measured from an older place and make the camera
  // jump.
  prevTargetPos = target->Position();
}

void WarChessCameraInput::StopFollowTarget() {
  if (!CanMove()) return;
  followed = nullptr;
  // Follow steps that are already queued would still move the camera after the stop.
  warChessCameraController->ClearFollowCommand();
  warChessCameraController->isCommandQueueLocked = false;
}

void WarChessCameraInput::StartTweenFollow(Node* target) {
  if (!CanMove() || !target) return;
  warChessCameraController->isCommandQueueLocked = true;
  Queue<WarChessCameraTweenFollowCommand>(*target);
}

void WarChessCameraInput::StopTweenFollow() {
  if (!CanMove()) return;
  warChessCameraController->isCommandQueueLocked = false;
  warChessCameraController->StopTweenFollow();
}

void WarChessCameraInput::ResetToMarkedTransform() {
  if (CanMove() && !IsLocked()) Queue<WarChessResetToMarkedTransformCommand>();
}

void WarChessCameraInput::StopAllMovement() {
  followed = nullptr;
  warChessCameraController->TerminateAllCommands();
}

void WarChessCameraInput::OnFrame() {
  Follow();
  const auto& fingers = The<Input>().Touches();
  if (fingers.size() >= 2 && enableTouchZoom) {
    ZoomByTouch(fingers[0].position, fingers[1].position);
  } else {
    // Forgotten between pinches, or the next one would be compared with the fingers of the last.
    oldSqrDistance = 0;
  }
  warChessCameraController->ExecuteCommands();
}

void WarChessCameraInput::Follow() {
  if (!followed) return;
  if (!needDynamicFollow) return Queue<WarChessCameraFollowCommand>(*followed);
  const Vec3 place = followed->Position();
  // The exchange yields the place of the last call and stores the present one: from x = 2 to 2.1
  // the step is 0.1.
  Queue<WarChessCameraDynamicFollowCommand>(place - std::exchange(prevTargetPos, place), place);
}

void WarChessCameraInput::ZoomByTouch(Vec2 one, Vec2 other) {
  constexpr float speed = 0.0001f;
  const float now = SqrLength(one - other), before = std::exchange(oldSqrDistance, now);
  // Fingers going from 200 to 210 pixels apart give (44100 - 40000) * 0.0001 = 0.41; at 220 it
  // would be 0.84, which ZoomStep cuts to 0.5. A distance of 0 before means that the pinch has
  // just begun.
  if (before != 0 && now != before) ZoomByMouse((now - before) * speed);
}
