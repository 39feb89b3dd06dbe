/*
 * Turns the changes that triggers ask for into small steps, and runs the delayed shake. Take
 * stores the whole change, then each physics step hands a part of it to Apply, measured by time or
 * by the distance walked. Since the parts are relative, negative ones undo what earlier ones did.
 * A shake is a tween on the camera node, and flags on the controller keep its own updates from
 * working against it.
 */
#include "render/cameras/CameraAnimHandler.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "base/The.h"
#include "engine/input/Input.h"
#include "render/cameras/CameraController.h"
#include "render/triggers/TriggerParam.h"
#include "render/tweeners/ArtTweens.h"
#include "scene/objects/ActorRoot.h"

namespace {
constexpr double noTimeLeft = 1e-4;  // what rounding leaves must not make a step of its own

Vec2 OnGround(const Node& node) { return {node.Position().x, node.Position().z}; }

Curve DyingSwing(float frequency) {
  constexpr int count = 180;
  Curve curve{.keys = {}, .before = Curve::Wrap::PingPong, .after = Curve::Wrap::PingPong};
  for (int i = 0; i < count; ++i) {
    const auto left = static_cast<float>(count - i);
    // Here `frequency` acts as a period counted in keys and must not be 0. Scaling by left / count
    // makes the swing die away: full size at key 0, half at key 90, 1/180 at key 179.
    const float swing = std::sin(2 * std::numbers::pi_v<float> / frequency * left);
    curve.keys.push_back({.time = static_cast<float>(i) / count, .value = swing * left / count});
  }
  return curve;
}
}

void CameraAnimHandler::Attach(CameraController& controller, Node& character) {
  // With a handler already there nothing changes, and the controller is not given the character
  // either.
  if (character.Get<CameraAnimHandler>()) return;
  controller.SetCharacter(&character);
  auto& handler = character.Add<CameraAnimHandler>();
  handler.SetCameraController(&controller);
  handler.SetCharactorController(&character);
}

void CameraAnimHandler::Take(const TriggerParam& tp) {
  change = {tp.LookheightDelta, tp.yawDelta, tp.heightDelta, tp.distanceDelta};
  timeDelta = timeLeft = tp.timeDuration;
}

void CameraAnimHandler::MotionCameraTime(const TriggerParam& tp) {
  Take(tp);
  updateByTime = true;
  // For 2 seconds the rate is 0.5 per second, so the parts add up to 1. A duration of 0 leaves no
  // time for a step, and the check avoids dividing by it.
  partPerSecond = timeDelta > 0 ? 1 / timeDelta : 0;
}

void CameraAnimHandler::MotionCameraPosition(const TriggerParam& tp) {
  Take(tp);
  updateByTime = false;
  triggerPosition = OnGround(tp.node);
  triggerDistance = prewDistance = DistanceToTrigger();
}

void CameraAnimHandler::RevertCamera() {
  // The time already run becomes the time left: with 0.5 of 2 seconds left, 1.5 seconds run back.
  // The total stays as it was, so a second call turns the change round again.
  timeLeft = timeDelta - timeLeft;
  partPerSecond = -partPerSecond;
}

double CameraAnimHandler::DistanceToTrigger() const {
  return Distance(OnGround(belongCharactor ? *belongCharactor : node), triggerPosition);
}

void CameraAnimHandler::OnPhysicsStep() {
  if (updateByTime) {
    if (timeLeft < noTimeLeft) return;
    timeLeft -= Clock::step;
    Apply(partPerSecond * Clock::step);
  } else if (const double distance = DistanceToTrigger(); distance <= triggerDistance && triggerDistance > 0) {
    // The exchange stores the new distance and yields the former one. From a start at 10, walking
    // from 8 to 7 applies 0.1, and walking back applies -0.1. Beyond the starting distance nothing
    // is applied and the last distance is kept, so the sum still fits the place on return.
    Apply((std::exchange(prewDistance, distance) - distance) / triggerDistance);
  }
}

void CameraAnimHandler::Apply(double part) {
  if (!cameraController) return;
  cameraController->UpLookHeight(static_cast<float>(change.lookHeight * part));
  cameraController->YawDelta(static_cast<float>(change.yaw * part));
  cameraController->HeightDelta(static_cast<float>(change.height * part));
  cameraController->DistanceDelta(static_cast<float>(change.distance * part));
}

void CameraAnimHandler::FixedCamera(const Node& fixedPointTrans, bool isLookAt) {
  if (!cameraController) return;
  cameraController->isFixed = true;
  cameraController->isLookAt = isLookAt;
  cameraController->node.SetPosition(fixedPointTrans.Position());
  cameraController->node.SetRotation(fixedPointTrans.Rotation());
}

void CameraAnimHandler::StartShake(float delay) {
  // Holds the idle timer at 0 until EndShake.
  allowSwitch = false;
  shaking.Stop();
  shaking = Run(Shake(delay));
}

Routine CameraAnimHandler::Shake(float delay) {
  co_await Seconds(delay);
  Log::Info("Shakeing");
  if (!cameraController || !cameraController->lookCamera) co_return;
  Destroy(shakeTween);
  auto& tween = cameraController->lookCamera->node.Add<ArtTweenPosition>();
  shakeTween = tween;
  tween.SetEnabled(false);
  tween.style = ArtTweener::Style::PingPong;
  tween.animationCurve = DyingSwing(cameraController->ShakeFrequency);
  tween.to = *cameraController->ShakePosition;
  tween.duration = 5.f;

  co_await Seconds(0.5f);
  // Checked again after the wait, during which either may have been destroyed.
  if (!cameraController || !shakeTween) co_return;
  cameraController->isLookAt = false;
  // Keeps Follow from setting the camera's local position, which the tween is about to move.
  cameraController->isShaken = true;
  shakeTween->SetEnabled(true);
}

void CameraAnimHandler::EndShake() {
  shaking.Stop();
  allowSwitch = true;
  // Removed at once, so that the tween cannot move the camera after its position is reset below.
  DestroyNow(shakeTween);
  if (!cameraController) return;
  cameraController->isLookAt = true;
  Camera* camera = cameraController->lookCamera;
  // The position is reset just when the shake had really begun; ending it during the delay leaves
  // the camera where it is.
  if (std::exchange(cameraController->isShaken, false) && camera) camera->node.SetLocalPosition({});
}

// The camera outlives the character, and would shake on in the next scene.
void CameraAnimHandler::OnDestroy() {
  if (shakeTween) EndShake();
}

void CameraAnimHandler::OnLateFrame() {
  if (!viewRoot) viewRoot = node.Get<ActorRoot>();
  const bool isLed = viewRoot && viewRoot->IsInAutoPathState();
  if (isLed && cameraController) cameraController->QuitIdle();
  const bool isBusy = isLed || (viewRoot && viewRoot->IsAutoPathingToNpc()) || The<Input>().Held();
  m_timer = !isBusy && allowSwitch ? m_timer + TheClock().delta : 0;
}
