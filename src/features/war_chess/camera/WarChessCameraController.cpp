/*
 * Runs a queue of camera commands and turns them into new places for the camera.
 * InitWarChessCamera must come first: it sets the camera, the height limits and the ground
 * rectangle that moves are clamped to. From then on ExecuteCommands runs the front command once
 * per call, and the command calls back into a Handle method here. Moves that last several frames
 * set isCommandQueueLocked, which WarChessCameraInput reads to refuse the player's drags and
 * zooms.
 */
#include "features/war_chess/camera/WarChessCameraController.h"

#include "base/Clock.h"
#include "engine/device/Screen.h"
#include "engine/templates/Class.h"
#include "features/war_chess/camera/WarChessCameraCommand.h"

static Class<WarChessCameraController> warChessCameraControllerEntry{"WarChessCameraController"};

void WarChessCameraController::InitWarChessCamera(Camera& camera, int mapId) {
  // Commands and mark belong to the old board. The new area must be read before the camera is
  // placed, as it gives the height.
  TerminateAllCommands();
  mark.reset();
  InitCameraMoveArea(mapId);
  warChessCamera = camera;
  camera.node.SetLocalPosition({0, area.cameraInitialHeight, 0});
  camera.node.SetLocalEuler({cameraAngle, 0, 0});
  camera.node.SetLocalScale(Vec3::one);
  camera.SetFov(60);
}

// A map without limits, or whose limits leave no room, has the usual ones.
void WarChessCameraController::InitCameraMoveArea(int mapId) {
  static constexpr float usual = 20;
  const auto* row = tableWarChessSceneCameraAreaDao.GetById(mapId);
  area = row ? *row
             : TableWarChessSceneCameraArea{.cameraMaxHeight = cameraMaxHeight,
                                            .cameraMinHeight = cameraMinHeight,
                                            .cameraInitialHeight = cameraHeight};
  // Sorted, because std::clamp needs the low bound first: 12 and -8 become -8 and 12. 3 and 3.05
  // count as no room.
  const auto between = [](float one, float other) {
    return std::abs(one - other) < 0.1f ? std::pair{-usual, usual} : std::pair<float, float>(std::minmax(one, other));
  };
  std::tie(least.x, most.x) = between(area.cameraMoveLeftLimit, area.cameraMoveRightLimit);
  std::tie(least.z, most.z) = between(area.cameraMoveTopLimit, area.cameraMoveBottomLimit);
}

// The queue.

void WarChessCameraController::AddCameraCommand(std::shared_ptr<WarChessCameraCommand> command) {
  commandQueue.push_back(std::move(command));
}

void WarChessCameraController::ExecuteCommands() {
  if (commandQueue.empty() || !warChessCamera) return;
  const auto running = commandQueue.front();  // it may clear the queue
  // Erased by value instead of popping the front: a zoom's callback may have cleared or refilled
  // the queue, and popping would then take the wrong command.
  if (running->Execute(*this)) std::erase(commandQueue, running);
}

void WarChessCameraController::TerminateAllCommands() {
  commandQueue.clear();
  // A dropped command can't release the lock it took, so that happens here. A dropped zoom doesn't
  // call its callback.
  isCommandQueueLocked = false;
}

template <class... Kinds>
void WarChessCameraController::Drop() {
  std::erase_if(commandQueue, [](const auto& command) { return (dynamic_cast<Kinds*>(command.get()) || ...); });
}

void WarChessCameraController::StopTweenFollow() { Drop<WarChessCameraTweenFollowCommand>(); }
void WarChessCameraController::ClearFollowCommand() {
  Drop<WarChessCameraFollowCommand, WarChessCameraDynamicFollowCommand>();
}

// Places.

Vec3 WarChessCameraController::ClampToCameraMoveArea(const Vec3& place) const {
  return {std::clamp(place.x, least.x, most.x), place.y, std::clamp(place.z, least.z, most.z)};
}

Vec3 WarChessCameraController::BelowParent(const Vec3& worldPos) const {
  const Node* parent = warChessCamera->node.Parent();
  return parent ? parent->ToLocal(worldPos) : worldPos;
}

// Where the camera has the point in its middle.
Vec3 WarChessCameraController::CalculateTargetPos(const Vec3& worldPos, bool useDefaultCameraHeight) const {
  const Node& camera = warChessCamera->node;
  // Steps back from the point along the view: at 50 degrees and height 9.5 that is 9.5 / 0.766,
  // about 12.4 units. A level view never meets the ground, hence the test before the division.
  const float slope = std::sin(ToRadians(camera.LocalEuler().x));
  if (slope == 0) return {};
  const float height = useDefaultCameraHeight ? area.cameraInitialHeight : camera.Position().y;
  return BelowParent(worldPos - camera.Forward() * (height / slope));
}

// The player's hand.

void WarChessCameraController::HandleMovement(Vec2 delta) {
  const auto& screen = TheScreen();
  // A share of the screen, so that the resolution doesn't matter: a tenth of the width at velocity
  // 30 is 3 units. Unless inverted it is negated, and the board goes along with the finger.
  const Vec2 share{delta.x / static_cast<float>(screen.width), delta.y / static_cast<float>(screen.height)};
  const Vec2 way = share * (invertCameraMoveDirections ? *cameraMovementVelocity : -*cameraMovementVelocity);
  const Vec3 place = ClampToCameraMoveArea(BelowParent(warChessCamera->node.ToWorld({way.x, 0, way.y})));
  // The camera is tilted, so moving along its own z also changes the height; the old height is put
  // back.
  MoveTo({place.x, GetCurrentCameraLocalPosition().y, place.z});
}

void WarChessCameraController::HandleZoom(float scale) {
  if (!enableCameraZoom) return;
  Node& camera = warChessCamera->node;
  const Vec3 place = camera.Position() + camera.Forward() * scale;
  // A step that would reach a height limit is dropped whole, not cut short.
  if (place.y > area.cameraMinHeight && place.y < area.cameraMaxHeight)
    camera.SetPosition(ClampToCameraMoveArea(place));
}

// The game's own ways.

bool WarChessCameraZoomToCommand::Execute(WarChessCameraController& camera) {
  // Fixed at the first step, not when queued, because commands ahead of it may still move the
  // camera. A scale of 0.5 gives -2, two units back.
  if (!endPos) {
    const float way = scale > 1 ? scale : -1 / scale;
    endPos = camera.GetCurrentCameraLocalPosition() + camera.GetCurrentCameraFowardVector() * way;
  }
  camera.isCommandQueueLocked = true;
  const bool isMoved = camera.HandleZoomTo(*endPos);
  // Over when a height limit refuses the step or the time is up, even if endPos is not reached.
  if (isMoved && timer < duration) {
    timer += TheClock().delta;
    return false;
  }
  // Unlocked before the callback, so that a lock taken by the callback stays.
  camera.isCommandQueueLocked = false;
  if (OnFinishCallBack) OnFinishCallBack();
  return true;
}

bool WarChessCameraController::HandleZoomTo(const Vec3& endPos) {
  const Vec3 place = ClampToCameraMoveArea(Lerp(GetCurrentCameraLocalPosition(), endPos, zoomToLerpAmount));
  if (place.y < area.cameraMinHeight || place.y > area.cameraMaxHeight) return false;
  MoveTo(place);
  return true;
}

bool WarChessCameraController::GlideTo(const Vec3& worldPos) {
  constexpr float part = 0.2f, near = 0.05f;
  const Vec3 now = GetCurrentCameraLocalPosition();
  // Clamped first, or a target beyond the edge could never be reached. Each call covers a fifth of
  // the rest, 10 units leaving 8, then 6.4; that alone would not arrive, so within 0.05 it snaps
  // to the goal.
  Vec3 goal = ClampToCameraMoveArea(CalculateTargetPos(worldPos, false));
  goal.y = now.y;
  const bool isThere = Distance(now, goal) < near;
  MoveTo(isThere ? goal : Lerp(now, goal, part));
  return isThere;
}

bool WarChessCameraController::HandleMoveTo(const Vec3& worldPos, bool needTween) {
  if (!needTween) {
    const Vec3 place = ClampToCameraMoveArea(CalculateTargetPos(worldPos, false));
    MoveTo({place.x, GetCurrentCameraLocalPosition().y, place.z});
    return true;
  }
  const bool isThere = GlideTo(worldPos);
  isCommandQueueLocked = !isThere;
  return isThere;
}

void WarChessCameraController::HandleFollow(const Vec3& worldPos) {
  // Takes the height of the found place too, so following also undoes a zoom.
  MoveTo(ClampToCameraMoveArea(CalculateTargetPos(worldPos, true)));
}

void WarChessCameraController::HandleTweenFollow(const Vec3& worldPos) {
  isCommandQueueLocked = true;
  GlideTo(worldPos);
}

// Moves along only with what walks out of the middle of the view.
void WarChessCameraController::HandleDynamicFollow(const Vec3& moveDir, const Vec3& targetPos) {
  const Vec3 now = GetCurrentCameraLocalPosition(), target = BelowParent(targetPos);
  const Vec3 middle = now + GetCurrentCameraFowardVector() * (now.y / std::cos(ToRadians(cameraAngle)));
  const Vec2 back{middle.x - target.x, middle.z - target.z}, way{moveDir.x, moveDir.z};
  // Stays put while the target walks towards the middle (the dot product is not negative) or is
  // close to it: 8 is a squared distance, about 2.8 units. Otherwise the camera makes the same
  // step as the target.
  if (Dot(Normalize(back), Normalize(way)) >= 0 || SqrLength(back) <= cameraDynamicFollowThreshold) return;
  MoveTo(ClampToCameraMoveArea(now + Vec3{way.x, 0, way.y}));
}

// The mark.

void WarChessCameraController::MarkCurrentCameraTransform() {
  if (!warChessCamera) return;
  const Node& camera = warChessCamera->node;
  mark = {camera.LocalPosition(), camera.LocalRotation(), camera.LocalScale(), warChessCamera->Fov()};
}

void WarChessCameraController::ResetToMarkedTransform() {
  if (!mark) return;
  Node& camera = warChessCamera->node;
  camera.SetLocalPosition(ClampToCameraMoveArea(mark->localPosition));
  camera.SetLocalRotation(mark->localRotation);
  camera.SetLocalScale(mark->localScale);
  warChessCamera->SetFov(mark->fov);
  mark.reset();
}
