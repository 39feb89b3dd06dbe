/*
 * Moves the camera's node by tweens, in one of two ways. One flight follows a target node and
 * reports its end to the caller; the other runs a position and a rotation tween side by side and
 * reports nothing.
 */
#include "scene/cameras/MainRaidCameraController.h"

#include "engine/templates/Class.h"
#include "render/tweeners/ArtTweens.h"
#include "ui/tweens/UGUITweens.h"

static Class<MainRaidCameraController> mainRaidCameraControllerEntry{"MainRaidCameraController"};

void MainRaidCameraController::MoveAnd2FixedCamera(float duration, Node& target,
                                                   Callback<void(UGUITweener&)> onFinishedAction,
                                                   UGUITweener::Method tweenMethod) {
  auto& flight = UGUITweenTransform::Begin(node, duration, &target);
  flight.method = tweenMethod;
  if (duration <= 0) return onFinishedAction(flight);  // it is over already, and would tell nobody
  flight.SetOnFinished([&flight, onFinishedAction = std::move(onFinishedAction)] { onFinishedAction(flight); });
}

void MainRaidCameraController::MoveAnd2UnitFixedPos(float duration, const Node& target, float forward, float height) {
  const Vec3 place = -(target.Position() + Vec3{0, height, forward});
  ArtTweenPosition::Begin(node, duration, place).method = EaseMethod::EaseInOut;
  // It turns to look the way the target faces, not at the target. Sharing duration and easing with
  // the position tween keeps both in step.
  ArtTweenRotation::Begin(node, duration, LookRotation(target.Forward())).method = EaseMethod::EaseInOut;
}
