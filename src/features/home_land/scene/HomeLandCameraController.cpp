/*
 * Flies the overview camera from one pose to another and calls back on arrival. BeginMove stores
 * both poses and raises isAutoMoving, OnFrame interpolates by the time gone and lowers the flag,
 * and a routine started by OnArrival waits for that before it runs the callback. The field of view
 * has its own start and end, so a move that is to change it must also call
 * LerpToHomelandOverviewCameraFOV. Drags and zooms are refused while the flag is up.
 */
#include "features/home_land/scene/HomeLandCameraController.h"

#include "base/Clock.h"
#include "common/Sounds.h"
#include "engine/device/Screen.h"
#include "features/guide/GuideManagerBase.h"
#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "framework/events/EventManager.h"
#include "queries/TableHomeLandBlo.h"
#include "render/cameras/CameraTools.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePlayerManager.h"

static Class<HomeLandCameraController> homeLandCameraControllerEntry{"HomeLandCameraController"};

using namespace CommonEvent;

static constexpr float near = 0.001f, nearDegrees = 0.1f;  // the angle of two equal turns is never quite zero

void HomeLandCameraController::OnFrame() {
  if (!isAutoMoving) return;
  // Measured before this frame's step, so the flag falls one frame after the pose has been
  // reached.
  const bool isAway = Distance(node.Position(), endPos) > near;
  const bool isTurned = Angle(node.Rotation(), endRotation) > nearDegrees;
  // The test below uses what was left at the frame before. LerpToHomelandOverviewCameraFOV fills
  // fovDelta in advance, so that the first frame already changes the field of view.
  const float fovBefore = std::exchange(fovDelta, std::abs(endFOV - Fov()));

  // After 0.75 of 1.5 seconds the share is 0.5, which the curve turns into the way. A duration of
  // 0 counts as finished. The last step skips the curve and takes exactly 1, so the camera lands
  // on its target whatever the curve ends with.
  const float share = duration > 0 ? Clamp01(static_cast<float>(TheClock().time - startTime) / duration) : 1;
  const float way = share < 1 ? curve->At(share) : 1;
  if (isAway) node.SetPosition(Lerp(startPos, endPos, way));
  if (isTurned) node.SetRotation(Slerp(startRotation, endRotation, way));
  if (fovBefore > near) homelandOverviewCamera().SetFov(std::lerp(startFOV, endFOV, way));
  isAutoMoving = isAway || isTurned;
}

// Another camera has taken over. A talk gives back what it has found: the flight has ended then, and what was to follow
// follows. Whoever comes back in another way resets first.
void HomeLandCameraController::OnDisable() {
  // Setting the start back by a whole duration makes the share 1, so this one call of OnFrame puts
  // a running flight at its end.
  startTime -= duration;
  OnFrame();
  // ResetParameters empties the callback, so it is set aside here and put back for OnEnable to
  // run.
  auto interrupted = std::exchange(onArrival, {});
  ResetParameters();
  onArrival = std::move(interrupted);
}

void HomeLandCameraController::OnEnable() {
  if (!onArrival) return;
  isAutoMoving = true;  // for a frame, until the cameras have changed
  arriving = Run(OnCameraMovingEnd({}));
}

void HomeLandCameraController::BeginMove(const Vec3& toPosition, const Quat& toRotation) {
  startPos = node.Position();
  startRotation = node.Rotation();
  endPos = toPosition;
  endRotation = toRotation;
  startTime = TheClock().time;
  isAutoMoving = true;
}

// Nobody hears any more that an earlier move has ended.
void HomeLandCameraController::OnArrival(Callback<void()> then, Callback<void()> eachFrame) {
  // The earlier routine waits for the same flag and reads the same onArrival. If it were not
  // stopped first, it could take the new callback.
  arriving.Stop();
  onArrival = std::move(then);
  if (onArrival || eachFrame) arriving = Run(OnCameraMovingEnd(std::move(eachFrame)));
}

Routine HomeLandCameraController::OnCameraMovingEnd(Callback<void()> eachFrame) {
  while (isAutoMoving) {
    eachFrame();
    co_await NextFrame{};
  }
  // The callback is taken out before it runs. One that is set meanwhile is not wiped afterwards,
  // and OnEnable does not run this one again.
  std::exchange(onArrival, {})();
}

void HomeLandCameraController::MoveToBuildingGrid(int gridId) {
  constexpr int firstBuildingGuide = 40;  // which must get through, whatever the camera does
  // Until that guide is complete, neither a running move nor an id below 1 stops the call, and the
  // new target replaces the old one in mid-flight.
  if ((gridId < 1 || isAutoMoving) && GuideManagerBase::IsGuideComplete(firstBuildingGuide)) return;
  CommonMethod::PlayUIAudio("H-zoomin");
  targetBuildingGridId = gridId;
  LerpToHomelandOverviewCameraFOV(Fov(), TableHomeLandBlo::GetBuildingGridCameraFOV(gridId));
  BeginMove(TableHomeLandBlo::GetBuildingGridCameraPosition(gridId),
            Quat::Euler(TableHomeLandBlo::GetBuildingGridCameraRotation(gridId)));
  isFoucusingBuilding = true;
  EventManager::TriggerEvent(HOME_LAND_HIDE_BUILDING_UI);
  OnArrival([this] {
    // An id below 1 can get this far while the guide is open; the camera then moves without
    // raising the event.
    if (targetBuildingGridId > 0) EventManager::TriggerEvent(HOME_LAND_CAM_END_MOVE_BUILDING, targetBuildingGridId);
  });
}

void HomeLandCameraController::MoveToDressGrid(int dressGridId, int dressId) {
  if (dressGridId < 1 || isAutoMoving) return;
  targetDressGridId = dressGridId;
  selectDressId = dressId;
  CommonMethod::PlayUIAudio("H-zoomin");
  const auto* row = TableHomeLandBlo::GetDressGridInfo(dressGridId);
  if (row && row->dressType == msg::HomeLandDressType::Scene) {  // which is all that one sees
    HomeLandData::Instance().ResetHomelandOverviewCameraToStartPosition(true);
  } else {
    LerpToHomelandOverviewCameraFOV(Fov(), TableHomeLandBlo::GetDressGridCameraFOV(dressGridId));
    BeginMove(TableHomeLandBlo::GetDressGridCameraPosition(dressGridId),
              Quat::Euler(TableHomeLandBlo::GetDressGridCameraRotation(dressGridId)));
    EventManager::TriggerEvent(HOME_LAND_HIDE_BUILDING_UI);
  }
  isFoucusingBuilding = true;
  OnArrival([this] { EventManager::TriggerEvent(HOME_LAND_CAM_END_MOVE_DRESS, targetDressGridId, selectDressId); });
}

void HomeLandCameraController::MoveToPosition(const Vec3& fromPosition, const Quat& fromRotation,
                                              const Vec3& toPosition, const Quat& toRotation, Callback<void()> then,
                                              Callback<void()> eachFrame) {
  if (isAutoMoving) return;
  BeginMove(toPosition, toRotation);
  // BeginMove has just taken the camera's present pose as the start, so the given one must be
  // written after it.
  startPos = fromPosition;
  startRotation = fromRotation;
  OnArrival(std::move(then), std::move(eachFrame));
}

void HomeLandCameraController::MoveToOverviewStartPosition(Callback<void()> then) {
  if (isAutoMoving) return;
  isFoucusingBuilding = false;
  // Only position and rotation go back here. A caller that wants another field of view has to set
  // that as well.
  BeginMove(initPos, Quat::Euler(initRotation));
  OnArrival(std::move(then));
}

void HomeLandCameraController::MoveToTargetDirectly(const Vec3& position, const Vec3& rotation, float fov) {
  if (isAutoMoving) return;
  node.SetPosition(position);
  node.SetEuler(rotation);
  homelandOverviewCamera().SetFov(fov);
}

void HomeLandCameraController::ResetToSceneCameraLocation(Callback<void()> then) {
  if (isAutoMoving) return;
  const Camera& onFoot = *CameraTools::Instance()._sceneCamera;
  arriving.Stop();
  // If this camera is not active there is no flight: the view changes at once, and `then` is not
  // called.
  if (!node.ActiveInTree()) return HomeLandData::Instance().OnChangeHomelandView(true);
  LerpToHomelandOverviewCameraFOV(Fov(), onFoot.Fov());
  BeginMove(onFoot.node.Position(), onFoot.node.Rotation());
  OnArrival(std::move(then));
}

void HomeLandCameraController::LerpToHomelandOverviewCameraFOV(float from, float to) {
  startFOV = from;
  endFOV = to;
  fovDelta = std::abs(from - to);
}

Vec3 HomeLandCameraController::Bounded(Vec3 position) const {
  const auto within = [](float value, float one, float other) {
    // The limits come in either order, as with 16.5 for the top and -14 for the bottom, while
    // std::clamp needs the smaller one first.
    return std::clamp(value, std::min(one, other), std::max(one, other));
  };
  return {within(position.x, cameraMoveLeftLimit, cameraMoveRightLimit), position.y,
          within(position.z, cameraMoveTopLimit, cameraMoveBottomLimit)};
}

void HomeLandCameraController::Translate(Vec2 screenDelta) {
  if (isAutoMoving) return;
  // The camera looks down at the ground, so its forward direction is flattened and brought back to
  // length 1. A drag then keeps the height, and its speed does not depend on the tilt.
  const Vec3 forward = node.Forward(), flat = Normalize(Vec3{forward.x, 0, forward.z});
  const auto& [width, height] = std::pair(float(TheScreen().width), float(TheScreen().height));
  const Vec3 step = flat * (screenDelta.y / height) + node.Right() * (screenDelta.x / width);
  // The camera goes against the drag. At a velocity of 35, a drag over half the screen's width
  // moves it by 17.5 to the other side, unless a limit stops it earlier.
  node.SetLocalPosition(Bounded(node.LocalPosition() - step * cameraMovementVelocity));
}

void HomeLandCameraController::ZoomCamera(float scale) {
  if (isAutoMoving) return;
  const Vec3 wanted = node.Position() + node.Forward() * (scale * cameraZoomVelocity);
  // A step that would leave the height range is refused as a whole, not shortened. At height 46,
  // looking down by 60 degrees, a step of 2 would end near 44.3, below the limit of 45, so the
  // camera stays.
  if (wanted.y > cameraMinHeight && wanted.y < cameraMaxHeight) node.SetPosition(Bounded(wanted));
}

void HomeLandCameraController::ShowOnly(int npcId) {
  const auto isAnother = [npcId](const GameObj& npc) { return npc.TableId() != npcId; };
  unseen = Together({GamePlayerManager::Instance().HideAllPlayers(), GameNpcManager::Instance().Hide(isAnother)});
}

void HomeLandCameraController::SetDuration(float seconds) {
  if (seconds <= 0 || isAutoMoving) return;
  originalDuration = duration;
  duration = seconds;
}

void HomeLandCameraController::ResetDuration() {
  // originalDuration is 0 until SetDuration has first taken effect, and until then there is
  // nothing to restore.
  if (originalDuration > 0) duration = originalDuration;
}

void HomeLandCameraController::ResetParameters() {
  // Stopped before the flag is lowered, so that the routine cannot take the reset for an arrival.
  arriving.Stop();
  onArrival = {};
  isAutoMoving = false;
  fovDelta = 0;
  ResetDuration();
}
