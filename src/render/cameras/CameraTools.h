#pragma once
#include "base/Hold.h"
#include "engine/cameras/Camera.h"
#include "render/cameras/CameraController.h"

class BattleCameraSelector;
class DialogCameraController;
class UnionCameraController;
enum class BattleCameraStyle;

// The cameras of the game, and the only place that chooses which of them shows the world:
//   CameraTools::Instance().SwitchDialogCamera();
//   if (Camera* camera = CameraTools::Instance().GetCurrentCamera()) ray = camera->ScreenToRay(finger);
class CameraTools : public Component {
 public:
  enum class CameraType {
    None,
    SceneCamera,
    BattleCamera,
    MysteriousSeaCamera,
    DialogCamera,
    MainRaidCamera,
    UnionCamera,
    WarChessCamera,
    SeaTreasureCamera,
    HomelandOverviewCamera,
    SeaHangShipCamera
  };

  static CameraTools& Instance();  // that of the first scene; without one, blank cameras are made
  static bool Exists() { return instance; }

  CameraType CurrentCameraType() const { return _currentCameraType; }
  Camera* GetCurrentCamera();  // none before the first switch
  Node* GetCurrentCameraObj();

  void SwitchSceneCamera(bool resetCamera, bool copySettings);
  void SwitchBattleCamera(BattleCameraStyle style);
  void SwitchMysteriousSeaCamera() { MakeCurrent(CameraType::MysteriousSeaCamera); }
  void SwitchUnionCamera() { MakeCurrent(CameraType::UnionCamera); }
  void SwitchWarChessCamera() { MakeCurrent(CameraType::WarChessCamera); }
  void SwitchHomelandOverviewCamera() { MakeCurrent(CameraType::HomelandOverviewCamera); }
  void SwitchDialogCamera();    // begins with the scene camera's view, if that was current
  void SwitchMainRaidCamera();  // likewise
  void SwitchSeaTreasureCamera();
  void SwitchSeaHangShipCamera(const Vec3& position, const Vec3& rotation);

  // Off, though it may be the current one, until the hold ends: for whoever covers the world or shows a stage instead.
  [[nodiscard]] static Hold HideCamera();      // the scene's; other cameras here may film the stage
  [[nodiscard]] static Hold HideAllCameras();  // but the battle's
  void SetUICameraInFormationPage(bool isOpen);

  CameraController* GetSceneCameraController();  // hands it the scene camera afresh
  const std::shared_ptr<DialogCameraController>& GetDialogCameraController() const { return _dialogCameraController; }
  BattleCameraSelector& battleCameraSelector();
  UnionCameraController& unionCameraController();

  static void CopySettingsToCamera(const Camera* srcCamera, Camera* dstCamera, bool transformOnly);
  static void CopyMainRaidSettingsToCamera(const Camera* srcCamera, Camera* dstCamera, bool transformOnly);
  void ResetAllCameraTransforms() { ResetAllCameraTransformsExcept(nullptr); }
  void ResetAllCameraTransformsExcept(const Node* excludeCameraObj);  // parks them far below the world
  void ResetCameraToolsPostion() { node.SetLocalPosition({}); }

  // What is switched on and moved, and the camera on or below it. A mode puts its own controller on its node.
  Ui<Node> sceneCamera{this, "CameraController/CameraHandler/SceneCamera"};
  Ui<Camera> _sceneCamera{this, "SceneCamera"};
  Ui<Node> mysteriousSeaCamera{this, "MysteriousSeaCamera"};
  Ui<Camera> _mysteriousSeaCamera{this, "MysteriousSeaCamera"};
  Ui<Node> dialogCamera{this, "DialogCamera"};
  Ui<Camera> _dialogCamera{this, "DialogCamera"};
  Ui<Node> raidMainCamera{this, "MainRaidCamera"};
  Ui<Camera> _raidMainCamera{this, "MainRaidCamera"};
  Ui<Node> unionCamera{this, "UnionCamera"};
  Ui<Camera> _unionCamera{this, "UnionCamera"};
  Ui<Node> warChessCamera{this, "WarChessCamera"};
  Ui<Camera> _warChessCamera{this, "WarChessCamera"};
  Ui<Node> seaTreasureCamera{this, "SeaTreasureCamera"};
  Ui<Camera> _seaTreasureCamera{this, "SeaTreasureCamera"};
  Ui<Node> homelandOverviewCamera{this, "HomelandOverviewCamera"};
  Ui<Camera> _homelandOverviewCamera{this, "HomelandOverviewCamera"};
  Ui<Node> seaHangShipCamera{this, "SeaHangShipCamera"};
  Ui<Camera> _seaHangShipCamera{this, "SeaHangShipCamera"};

  Maybe<Camera> _uiCamera{this, "uiCamera"}, messageBoxCamera{this, "messageBoxCamera"};
  Maybe<CameraController> camController{this, "CameraController"};
  std::shared_ptr<DialogCameraController> _dialogCameraController;

  void OnCreate() override;

 private:
  struct Registered {
    CameraType type;
    Handle<Node> object;
    Handle<Camera> camera;
  };

  CameraType MakeCurrent(CameraType cameraType);  // answers the one before
  void SwitchCamera(CameraType cameraType);
  void RefreshHidden();
  const Registered* Current() const;
  friend struct HiddenCameras;

  static inline Handle<CameraTools> instance;
  Ui<Node> battleCameras{this, "BattleCameras"};
  CameraType _currentCameraType = CameraType::None;
  std::vector<Registered> cameras;  // all but the battle's, which its selector makes
};
