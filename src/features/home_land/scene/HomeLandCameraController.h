#pragma once
#include "base/Hold.h"
#include "engine/animation/Curve.h"
#include "engine/cameras/Camera.h"
#include "engine/templates/Ui.h"

// Moves the camera that shows the home land from above: by the player's fingers, and by itself to a plot and back.
// While it moves by itself it refuses every other move.
class HomeLandCameraController : public Component {
 public:
  void MoveToBuildingGrid(int buildingGridId);         // raises HOME_LAND_CAM_END_MOVE_BUILDING on arrival
  void MoveToDressGrid(int dressGridId, int dressId);  // raises HOME_LAND_CAM_END_MOVE_DRESS
  void MoveToPosition(const Vec3& fromPosition, const Quat& fromRotation, const Vec3& toPosition,
                      const Quat& toRotation, Callback<void()> then, Callback<void()> eachFrame = {});
  void MoveToOverviewStartPosition(Callback<void()> then = {});
  void MoveToTargetDirectly(const Vec3& position, const Vec3& rotation, float fov);
  void ResetToSceneCameraLocation(Callback<void()> then);      // where the camera on foot is
  void LerpToHomelandOverviewCameraFOV(float from, float to);  // with the next or the running move

  void Translate(Vec2 screenDelta);
  void ZoomCamera(float scale);

  void ShowOnly(int npcId);  // of all people; 0: nobody
  void ShowPeople() { unseen = {}; }

  void SetDuration(float seconds);  // until `ResetDuration`
  void ResetDuration();
  void ResetParameters();  // it stops where it is

  Camera& homelandOverviewCamera() const { return node.GetOrAdd<Camera>(); }
  float Fov() const { return homelandOverviewCamera().Fov(); }

  bool isAutoMoving = false;
  bool isFoucusingBuilding = false;                                        // taps and drags do nothing then
  int targetBuildingGridId = 0, targetDressGridId = 0, selectDressId = 0;  // of the last moves

  Setting<Vec3> initPos{this, "initPos", {0, 66, -14}}, initRotation{this, "initRotation", {60, 0, 0}};
  Setting<float> initFOV{this, "initFOV", 45.f};
  Setting<float> cameraMovementVelocity{this, "cameraMovementVelocity", 35.f};
  Setting<float> cameraZoomVelocity{this, "cameraZoomVelocity", 20.f};
  Setting<Curve> curve{this, "curve", Curve{{{0, 0, 0, 0}, {1, 1, 0, 0}}}};
  Setting<float> duration{this, "duration", 1.5f};  // seconds of a move
  Setting<float> cameraMoveTopLimit{this, "cameraMoveTopLimit", 16.5f};
  Setting<float> cameraMoveBottomLimit{this, "cameraMoveBottomLimit", -14.f};
  Setting<float> cameraMoveLeftLimit{this, "cameraMoveLeftLimit", -20.f};
  Setting<float> cameraMoveRightLimit{this, "cameraMoveRightLimit", 20.f};
  Setting<float> cameraMinHeight{this, "cameraMinHeight", 45.f}, cameraMaxHeight{this, "cameraMaxHeight", 78.f};

 private:
  void OnFrame() override;
  void OnEnable() override;
  void OnDisable() override;
  void BeginMove(const Vec3& toPosition, const Quat& toRotation);
  Vec3 Bounded(Vec3 position) const;
  void OnArrival(Callback<void()> then, Callback<void()> eachFrame = {});
  Routine OnCameraMovingEnd(Callback<void()> eachFrame);

  Hold unseen;
  Vec3 startPos, endPos;
  Quat startRotation, endRotation;
  float startFOV = 45, endFOV = 45;
  float fovDelta = 0;  // what it had left to change at the last frame
  double startTime = 0;
  float originalDuration = 0;
  Running arriving;
  Callback<void()> onArrival;
};
