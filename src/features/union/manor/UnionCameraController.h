#pragma once
#include "base/Hold.h"
#include "engine/animation/Curve.h"
#include "engine/templates/Ui.h"
#include "protocol/Enumerations.h"

// Moves the manor's camera between fixed views: one for each building, and one over all of them (UNION_NONE).
class UnionCameraController : public Component {
 public:
  void SwitchBuildingPos(msg::UnionBuilding type);  // where it is to go; without a view of that building it stays bound
  void CameraMoveToBuilding(msg::UnionBuilding type);    // it glides
  void CameraDirectToBuilding(msg::UnionBuilding type);  // it jumps
  void ResetCameraTrans();                               // glides from the player's camera to the view over all
  void MoveToSceneCamera();                              // glides back, and hands over to the player's camera
  bool IsMoving() const { return isMoving; }
  void HidePeople(bool npcsToo);                           // while this camera films
  float GetStartRotationY(msg::UnionBuilding type) const;  // which way it looks there, from 0 to 360

  Setting<Vec3> unionPos{this, "unionPos"}, unionRotation{this, "unionRotation"};
  Setting<Vec3> meetingHallPos{this, "meetingHallPos"}, meetingHallRotation{this, "meetingHallRotation"};
  Setting<Vec3> unionShopPos{this, "unionShopPos"}, unionShopgRotation{this, "unionShopgRotation"};
  Setting<Vec3> storeRoomPos{this, "storeRoomPos"}, storeRoomRotation{this, "storeRoomRotation"};
  Setting<Vec3> trainPos{this, "trainPos"}, trainRotation{this, "trainRotation"};
  Setting<Vec3> centerPos{this, "centerPos"}, centerRotation{this, "centerRotation"};
  Setting<Curve> curve{this, "curve", Curve{{{0, 0, 0, 0}, {1, 1, 0, 0}}}};
  Setting<float> duation{this, "duation", 1.5f};  // seconds of a glide

 private:
  struct Viewpoint;
  static const Viewpoint viewpoints[];
  static const Viewpoint* ViewOf(msg::UnionBuilding type);

  void OnFrame() override;
  void OnDisable() override { unseen = {}; }
  void BeginGlide();
  bool IsAtEnd() const;
  Routine WaitMoveEnd();

  Hold unseen;
  bool isMoving = false;
  double startTime = 0;
  Vec3 startPos, endPos;
  Quat startRotation, endRotation;
  Running handingOver;
};
