#pragma once
#include <optional>
#include <string>

#include "engine/animation/Curve.h"
#include "engine/cameras/Camera.h"
#include "story/dialogs/animations/DialogAnimation.h"

enum class DialogAnimationTransformEntityType { None, SA, Npc, RaidCopyUnit };

// What a camera's pose is seen from: a scene area, an NPC or a unit of a run map by its name; without any, the camera.
struct DialogAnimationTransformParam {
  bool UpdateTransformParam();  // asks the scene; false, and as it was, where there is no such thing
  std::string ToString() const;

  DialogAnimationTransformEntityType entityType = DialogAnimationTransformEntityType::None;
  std::string entityId;
  Vec3 pos, dir;
  bool isRelative = false;
};

// Leads the camera from one pose to another; curves may bend its way.
class DialogCameraAnimation_Move : public DialogAnimation {
 public:
  struct End {
    DialogAnimationTransformParam tranParam;
    Vec3 offset;
    float vertAngle = 0, horiAngle = 0;  // degrees, from where the anchor looks
  };
  End from, to;
  float curveScale = 0;
  std::optional<Curve> curveX, curveY, curveZ;  // over the way, from 0 to 1

  void SetCamera(Camera* value) { camera = value; }
  void DoPrepare() override;
  void DoExecute() override { Place(0); }
  void DoUpdate(float time) override;
  std::string ToString() const;

 private:
  struct Pose {
    Vec3 position;
    Quat rotation;
  };
  Pose PoseAt(End& end) const;
  void Place(float progress);

  Handle<Camera> camera;
  Pose start, goal;
};

// Plays the moves of a cell one after the other.
class DialogCameraController : public DialogAnimationController {
 public:
  void SetCamera(Camera* value) { dialogCamera = value; }
  bool ExecuteCameraAnimation(std::string_view cameraArgs);

 private:
  Handle<Camera> dialogCamera;
};
