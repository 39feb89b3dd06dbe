/*
 * Moves the player's view of the home land between the camera on foot and the overview camera, and
 * brings the latter to a plot and back. OnChangeHomelandView notes the mode in isInOverview, which
 * later decides where a reset leads. Whether a plot is framed is kept apart from that, in
 * isFoucusingBuilding of the camera controller. The flights themselves run in that controller; the
 * code here sets their start, end and field of view, and brings back the building panels by event
 * when the start position is reached.
 */
#include "common/Controls.h"
#include "engine/looks/Surroundings.h"
#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/scene/HomeLandCameraController.h"
#include "framework/events/EventManager.h"
#include "queries/TableHomeLandBlo.h"
#include "render/cameras/CameraTools.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "ui/pages/PageManager.h"

using CameraType = CameraTools::CameraType;

namespace {
bool IsCurrent(CameraType type) { return CameraTools::Instance().CurrentCameraType() == type; }

// Ends a walk to a target: the target is cleared first, then the player is stopped. Movement
// without such a target is left alone.
void EndTrip() {
  auto& trips = AutoPathManager::Instance();
  if (!trips.IsPlayerAutoPathingToTarget()) return;
  trips.ClearPlayerAutoPathTarget();
  GamePlayerManager::Instance().PlayerStopMovement();
}

void ShowBuildingPanels() { EventManager::TriggerEvent(CommonEvent::HOME_LAND_SHOW_BUILDING_UI); }
// Jumps to the start position without a flight, so the panels can come back at once.
void PutOverAll(HomeLandCameraController& camera) {
  camera.isFoucusingBuilding = false;
  camera.MoveToTargetDirectly(camera.initPos, camera.initRotation, camera.initFOV);
  ShowBuildingPanels();
}
void OpenOverviewPage() { PageManager::Instance().OpenPage("UIHomeLandMainPage", {}, PageLayer::UI_Normal); }
}

// The controller is added to the camera's node at first use; the overview camera itself must exist
// by then.
HomeLandCameraController& HomeLandData::homeLandCameraController() const {
  return CameraTools::Instance().homelandOverviewCamera->GetOrAdd<HomeLandCameraController>();
}

bool HomeLandData::IsHomeLandOverviewCameraMoving() const { return homeLandCameraController().isAutoMoving; }

void HomeLandData::SetCharacterVisible(bool visible) {
  auto& camera = homeLandCameraController();
  if (visible) {
    camera.ShowPeople();
  } else {
    camera.ShowOnly(0);
  }
}
void HomeLandData::SetJoystickEnable(bool enable) { CommonMethod::SetJoystickEnable(enable); }

void HomeLandData::OnChangeHomelandView(bool isToSceneView) {
  constexpr float fogOnFoot = 351.5f, fogFromAbove = 650;
  auto& cameras = CameraTools::Instance();
  isInOverview = !isToSceneView;
  if (isToSceneView) {
    // Joystick, camera and fog change only when another camera is current; people and the page are
    // shown in both cases.
    if (!IsCurrent(CameraType::SceneCamera)) {
      SetJoystickEnable(true);
      cameras.SwitchSceneCamera(false, true);
      TheSurroundings().fog.end = fogOnFoot;
    }
    SetCharacterVisible(true);
    PageManager::Instance().OpenPage("HomeLandRunMainPage", {}, PageLayer::UI_Scene);
  } else {
    // Otherwise the player would walk on along the path while being looked at from above.
    EndTrip();
    if (IsCurrent(CameraType::SceneCamera)) {
      homeLandCameraController().ResetParameters();  // a fight may have interrupted a flight
      cameras.SwitchHomelandOverviewCamera();
    }
    TheSurroundings().fog.end = fogFromAbove;
  }
}

void HomeLandData::ShowAllFromAbove(bool flies) {
  // Comes first because it sets isInOverview; without that the reset below would turn back to the
  // scene view.
  OnChangeHomelandView(false);
  SetCharacterVisible(false);
  SetJoystickEnable(false);
  auto& camera = homeLandCameraController();
  // With no plot framed the camera stays where it is.
  if (!camera.isFoucusingBuilding) return;
  camera.ResetParameters();
  if (flies) return ResetHomelandOverviewCameraToStartPosition(true);
  // Unlike the reset without a flight, this opens no main page.
  PutOverAll(camera);
}

// Frames one plot. isInOverview stays as it was, so that leaving the plot can lead back to where
// the player came from.
void HomeLandData::OnChangeToHomelandBuildingGridView(int gridId) {
  EndTrip();
  auto& camera = homeLandCameraController();
  camera.ResetParameters();  // it may be on its way still, and then would stay there
  camera.isFoucusingBuilding = true;
  camera.MoveToTargetDirectly(TableHomeLandBlo::GetBuildingGridCameraPosition(gridId),
                              TableHomeLandBlo::GetBuildingGridCameraRotation(gridId),
                              TableHomeLandBlo::GetBuildingGridCameraFOV(gridId));
  // Switched after the jump, so that the overview camera already stands at the plot when it takes
  // over.
  if (IsCurrent(CameraType::SceneCamera)) CameraTools::Instance().SwitchHomelandOverviewCamera();
  GameNpcManager::Instance().isCullOn = false;  // they stand far from the player
  SetJoystickEnable(false);
}

void HomeLandData::ResetHomelandOverviewCameraToStartPosition(bool isMoveTo) {
  // A plot opened on foot left isInOverview false, so going back means the scene view and not the
  // start position from above.
  if (!isInOverview) return OnChangeHomelandView(true);
  auto& camera = homeLandCameraController();
  if (isMoveTo) {
    // The field of view changes along with the flight; the panels wait for its callback.
    camera.LerpToHomelandOverviewCameraFOV(camera.Fov(), camera.initFOV);
    return camera.MoveToOverviewStartPosition(&ShowBuildingPanels);
  }
  PutOverAll(camera);
  OpenOverviewPage();
}

void HomeLandData::MoveHomaLandOverviewCameraToStartPositionFromSceneCamera() {
  // The flight has to begin where the scene camera stands, or the picture would jump; the field of
  // view below starts from that camera for the same reason.
  CopySceneCameraTransformToHomeLandOverviewCamera();
  auto& camera = homeLandCameraController();
  camera.LerpToHomelandOverviewCameraFOV(CameraTools::Instance()._sceneCamera->Fov(), camera.initFOV);
  camera.MoveToOverviewStartPosition([] {
    OpenOverviewPage();
    ShowBuildingPanels();
  });
}

void HomeLandData::CopySceneCameraTransformToHomeLandOverviewCamera() {
  const Node& onFoot = CameraTools::Instance()._sceneCamera->node;
  Node& camera = homeLandCameraController().node;
  camera.SetPosition(onFoot.Position());
  camera.SetRotation(onFoot.Rotation());
}

// Shifts the camera by an offset that is not turned by its rotation, which stays the same.
void HomeLandData::MoveHomeLandOverviewCamera(float deltaX, float deltaY, float deltaZ) {
  auto& camera = homeLandCameraController();
  const Vec3 position = camera.node.Position();
  const Quat rotation = camera.node.Rotation();
  camera.MoveToPosition(position, rotation, position + Vec3{deltaX, deltaY, deltaZ}, rotation, {});
}

void HomeLandData::MoveHomeLandOverviewCamera(const Vec3& targetPos, const Quat& endRotation, float endFov,
                                              Callback<void()> callback, Callback<void()> updateCallback) {
  auto& camera = homeLandCameraController();
  camera.isAutoMoving = false;
  // Starts from the field of view seen now, which may be the scene camera's. The position still
  // starts from the overview camera, so whoever comes from the scene camera copies its transform
  // first.
  const Camera* current = CameraTools::Instance().GetCurrentCamera();
  camera.LerpToHomelandOverviewCameraFOV(current ? current->Fov() : camera.Fov(), endFov);
  camera.MoveToPosition(camera.node.Position(), camera.node.Rotation(), targetPos, endRotation, std::move(callback),
                        std::move(updateCallback));
}

// Goes along the direction of view; a negative distance goes backwards. Nothing happens while
// another camera is current.
void HomeLandData::MoveHomeLandOverviewCameraFoward(float distance, float moveTime) {
  if (!IsCurrent(CameraType::HomelandOverviewCamera)) return;
  auto& camera = homeLandCameraController();
  // Set before the move that is to take this long.
  camera.SetDuration(moveTime);
  const Vec3 position = camera.node.Position();
  const Quat rotation = camera.node.Rotation();
  camera.MoveToPosition(position, rotation, position + camera.node.Forward() * distance, rotation, {});
}

void HomeLandData::SetMoveHomeLandOverviewCameraDuration(float duration) {
  homeLandCameraController().SetDuration(duration);
}
