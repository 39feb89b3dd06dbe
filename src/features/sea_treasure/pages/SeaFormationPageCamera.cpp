/*
 * Eases a camera from its present view to a target one, a step each frame over moveDuration. Init
 * must come first: it supplies the camera and records the view that Beginning returns. A new move
 * stops the one under way and starts from the pose reached so far.
 */
#include "features/sea_treasure/pages/SeaFormationPageCamera.h"

#include "base/Clock.h"

static const Class<SeaFormationPageCamera> seaFormationPageCameraEntry{"SeaFormationPageCamera"};

void SeaFormationPageCamera::Init(Camera& camera) {
  sceneCamera = camera;
  beginning = Now();
}

Vec3 SeaFormationPageCamera::CorrectRotation(const Vec3& euler) {
  // A start at 350 becomes -10, so a glide to 10 turns 20 degrees instead of 340. The target's
  // angles are taken as given.
  const auto correct = [](float angle) { return angle > 180 ? angle - 360 : angle; };
  return {correct(euler.x), correct(euler.y), correct(euler.z)};
}

SeaFormationPageCamera::View SeaFormationPageCamera::Now() const {
  const Node& camera = sceneCamera->node;
  return {camera.Parent()->LocalPosition(), CorrectRotation(camera.LocalEuler()), sceneCamera->Fov()};
}

void SeaFormationPageCamera::StartMoving(const View& target, Callback<void()> onMoveEnd) {
  // Without a camera nothing moves, and onMoveEnd is not called.
  if (!sceneCamera) return;
  moving.Stop();
  moving = Run(Move(target, std::move(onMoveEnd)));
}

Routine SeaFormationPageCamera::Move(View target, Callback<void()> onMoveEnd) {
  const View from = Now();
  for (float passed = 0; passed < moveDuration && sceneCamera; co_await NextFrame()) {
    passed += TheClock().delta;
    // Slow at both ends: a quarter of the time covers about 0.16 of the way, half covers half. The
    // clamp makes the last step land exactly on the target.
    const float part = Clamp01(passed / moveDuration), at = part * part * (3 - 2 * part);
    Node& camera = sceneCamera->node;
    camera.Parent()->SetLocalPosition(Lerp(from.position, target.position, at));
    camera.SetLocalEuler(Lerp(from.rotation, target.rotation, at));
    sceneCamera->SetFov(Lerp(from.fov, target.fov, at));
  }
  onMoveEnd();
}
