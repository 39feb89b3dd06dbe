/*
 * Keeps a table of mode cameras and makes one of them the current one, while the battle's cameras
 * are left to their selector. Switches go through MakeCurrent, which records the type, activates
 * the nodes, updates tags and world UI, and answers the previous type so that a view can be
 * carried over. Hiding is separate: holds turn the camera component off and leave the node's
 * activity to the switches. OnCreate fills the table that the other methods search.
 */
#include "render/cameras/CameraTools.h"

#include "base/Find.h"
#include "base/Log.h"
#include "battle/cameras/BattleCameraBase.h"
#include "battle/cameras/BattleCameraSelector.h"
#include "engine/templates/Class.h"
#include "features/sea_treasure/SeaTreasureCamera.h"
#include "features/union/manor/UnionCameraController.h"
#include "render/cameras/CameraOcclusionTransparent.h"
#include "render/pipeline/PyrelleAdditionalCameraData.h"
#include "scene/world_ui/SceneUIManager.h"

static Class<CameraTools> cameraToolsEntry{"CameraTools"};

namespace {
constexpr Vec3 parkingPlace{0, -1000, 0};

Camera* TaggedUiCamera() {
  const Node* tagged = FindTag("UICamera");
  return tagged ? tagged->Get<Camera>() : nullptr;
}

// The pose comes apart from the lens settings, so that a caller can take it from another node than
// the camera's own.
void CopyView(const Node& pose, const Camera& from, Camera& to, bool transformOnly) {
  to.node.SetPosition(pose.Position());
  to.node.SetRotation(pose.Rotation());
  if (transformOnly) return;
  to.SetFov(from.Fov());
  to.SetMask(from.Mask());
  to.SetClear(from.GetClear());
  to.SetDepth(from.Depth());
}
}

// By type, or None for all. Pages may hide the world before there are cameras.
struct HiddenCameras : Holders<CameraTools::CameraType> {
  HiddenCameras()
      : Holders([] {
          // Without this check, hiding would make Instance build blank cameras. Wishes made
          // earlier are applied by OnCreate.
          if (CameraTools::Exists()) CameraTools::Instance().RefreshHidden();
        }) {}
};

Hold CameraTools::HideCamera() { return The<HiddenCameras>().Take(CameraType::SceneCamera); }
Hold CameraTools::HideAllCameras() { return The<HiddenCameras>().Take(CameraType::None); }

void CameraTools::RefreshHidden() {
  const auto& hidden = The<HiddenCameras>().Wishes();
  for (const Registered& one : cameras) {
    // A camera is on only if no wish names its type or None: a wish for SceneCamera turns off one
    // of the nine, None all of them.
    one.camera->SetEnabled(
        std::ranges::none_of(hidden, [&](CameraType type) { return type == one.type || type == CameraType::None; }));
  }
}

CameraTools& CameraTools::Instance() {
  if (instance) return *instance;
  Node& root = MakeNode("CameraRoot");
  root.Survive();
  // Made before CameraTools is added, so the controller is in place by the time OnCreate can run.
  MakePart(root, "CameraController").Add<CameraController>();
  return root.Add<CameraTools>();
}

void CameraTools::OnCreate() {
  using enum CameraType;
  instance = this;
  // A new type needs its row here. Without one, switching to it would turn the others off and
  // GetCurrentCamera would find nothing.
  cameras = {
      {SceneCamera, sceneCamera, _sceneCamera},
      {MysteriousSeaCamera, mysteriousSeaCamera, _mysteriousSeaCamera},
      {DialogCamera, dialogCamera, _dialogCamera},
      {MainRaidCamera, raidMainCamera, _raidMainCamera},
      {UnionCamera, unionCamera, _unionCamera},
      {WarChessCamera, warChessCamera, _warChessCamera},
      {SeaTreasureCamera, seaTreasureCamera, _seaTreasureCamera},
      {HomelandOverviewCamera, homelandOverviewCamera, _homelandOverviewCamera},
      {SeaHangShipCamera, seaHangShipCamera, _seaHangShipCamera},
  };
  // The scene camera is active from the start, though the current type stays None until the first
  // switch.
  for (const Registered& one : cameras) one.object->SetActive(one.type == SceneCamera);
  // Applies holds that were taken before these cameras existed.
  RefreshHidden();
  if (!_uiCamera) _uiCamera = TaggedUiCamera();
  ResetAllCameraTransforms();
}

const CameraTools::Registered* CameraTools::Current() const {
  // Null for None and BattleCamera, which have no row.
  return Find(cameras, &Registered::type, _currentCameraType);
}

Camera* CameraTools::GetCurrentCamera() {
  if (_currentCameraType == CameraType::BattleCamera) return battleCameraSelector().GetBattleCamera();
  const Registered* current = Current();
  return current ? current->camera.Get() : nullptr;
}

Node* CameraTools::GetCurrentCameraObj() {
  if (_currentCameraType == CameraType::BattleCamera) {
    auto* rig = battleCameraSelector().GetBattleCameraObj();
    return rig ? &rig->node : nullptr;
  }
  const Registered* current = Current();
  return current ? current->object.Get() : nullptr;
}

// Expects `_currentCameraType` to be set already, since the world UI is given whatever
// GetCurrentCamera answers at the end. For a battle, each camera of the table is turned off and
// loses its tag.
void CameraTools::SwitchCamera(CameraType cameraType) {
  battleCameraSelector().OnBattleCameraSwitch(cameraType == CameraType::BattleCamera);
  for (const auto& [type, object, camera] : cameras) {
    const bool isWanted = type == cameraType;
    // Done even where the activity does not change, so the tag is right on the first switch to the
    // scene camera, which is already active.
    camera->node.SetTag(isWanted ? "MainCamera" : "Untagged");
    if (object->Active() == isWanted) continue;
    object->SetActive(isWanted);
    // Scenery faded for a camera that goes off would otherwise stay see-through, as its own
    // updates no longer restore it.
    if (auto* fader = object->Get<CameraOcclusionTransparent>()) fader->RestoreTransparentRenderers();
  }
  SceneUIManager::Instance().SetCamera(SceneUICameraType::TwoD, TaggedUiCamera());
  SceneUIManager::Instance().SetCamera(SceneUICameraType::ThreeD, GetCurrentCamera());
}

CameraTools::CameraType CameraTools::MakeCurrent(CameraType cameraType) {
  // Stored first because SwitchCamera reads it back.
  const CameraType before = std::exchange(_currentCameraType, cameraType);
  SwitchCamera(cameraType);
  if (camController) camController->node.SetActive(cameraType == CameraType::SceneCamera);
  return before;
}

void CameraTools::SwitchSceneCamera(bool resetCamera, bool copySettings) {
  if (resetCamera && camController) camController->RestCamera();
  const CameraType before = MakeCurrent(CameraType::SceneCamera);
  // Coming from the main raid, the scene camera takes over only position and rotation and keeps
  // its own lens and mask.
  if (before == CameraType::MainRaidCamera && copySettings) CopySettingsToCamera(_raidMainCamera, _sceneCamera, true);
}

void CameraTools::SwitchBattleCamera(BattleCameraStyle style) {
  // The style comes first, because MakeCurrent asks the selector for its camera and passes it to
  // the world UI.
  battleCameraSelector().SwitchBattleCameraStyle(style);
  MakeCurrent(CameraType::BattleCamera);
}

void CameraTools::SwitchDialogCamera() {
  const CameraType before = MakeCurrent(CameraType::DialogCamera);
  // Asked after the switch, from the type it answered. Coming from any other mode, the dialog
  // camera keeps the view it had.
  if (before == CameraType::SceneCamera) CopySettingsToCamera(_sceneCamera, _dialogCamera, false);
}

void CameraTools::SwitchMainRaidCamera() {
  const CameraType before = MakeCurrent(CameraType::MainRaidCamera);
  if (before == CameraType::SceneCamera) CopyMainRaidSettingsToCamera(_sceneCamera, _raidMainCamera, false);
}

void CameraTools::SwitchSeaTreasureCamera() {
  MakeCurrent(CameraType::SeaTreasureCamera);
  // The controller is added on first use, but set up afresh at each switch.
  seaTreasureCamera->GetOrAdd<SeaTreasureCamera>().InitCamera();
}

void CameraTools::SwitchSeaHangShipCamera(const Vec3& position, const Vec3& rotation) {
  MakeCurrent(CameraType::SeaHangShipCamera);
  // Needed because OnCreate parks the cameras far below the world.
  seaHangShipCamera->SetPosition(position);
  seaHangShipCamera->SetEuler(rotation);
}

void CameraTools::SetUICameraInFormationPage(bool isOpen) {
  if (!_uiCamera) return;
  // On the formation page the UI camera fills its background with a colour; otherwise it clears
  // depth alone and leaves the picture beneath visible.
  _uiCamera->SetClear(isOpen ? Camera::Clear::Color : Camera::Clear::Depth);
  auto& data = _uiCamera->node.GetOrAdd<PyrelleAdditionalCameraData>();
  data.m_RequiresOpaqueTextureOption = CameraOverrideOption::UsePipelineSettings;
  data.m_RequiresOpaqueTransparentTextureOption = CameraOverrideOption::UsePipelineSettings;
}

CameraController* CameraTools::GetSceneCameraController() {
  if (camController) {
    camController->SetCamera(*_sceneCamera);
  } else {
    Log::Info("没有摄像机控制器");
  }
  // May be null, which is logged above, so callers have to check.
  return camController;
}

// The selector is added at first need, so even asking for it can change the node.
BattleCameraSelector& CameraTools::battleCameraSelector() { return battleCameras->GetOrAdd<BattleCameraSelector>(); }
UnionCameraController& CameraTools::unionCameraController() { return unionCamera->GetOrAdd<UnionCameraController>(); }

void CameraTools::CopySettingsToCamera(const Camera* srcCamera, Camera* dstCamera, bool transformOnly) {
  if (srcCamera && dstCamera) CopyView(srcCamera->node, *srcCamera, *dstCamera, transformOnly);
}

void CameraTools::CopyMainRaidSettingsToCamera(const Camera* srcCamera, Camera* dstCamera, bool transformOnly) {
  if (!srcCamera || !dstCamera) return;
  const Node* holder = srcCamera->node.Parent();
  // Takes the pose of the camera's parent, which leaves out any local shift or turn of the camera
  // itself. Lens and mask still come from the camera; one without a parent gives its own pose.
  CopyView(holder ? *holder : srcCamera->node, *srcCamera, *dstCamera, transformOnly);
}

void CameraTools::ResetAllCameraTransformsExcept(const Node* excludeCameraObj) {
  for (const Registered& one : cameras) {
    // With null nothing is spared. Otherwise the given node is compared with the switched object,
    // not with a camera below it.
    if (one.object == excludeCameraObj) continue;
    one.object->SetPosition(parkingPlace);
    one.object->SetEuler({90, 0, 0});
  }
}
