#pragma once
#include "engine/cameras/Camera.h"
#include "tables/TableWarChessSceneCameraArea.h"

struct WarChessCameraCommand;

// Moves the camera over the board, one command after the other and one step a frame. Only `WarChessCameraInput` gives
// it commands. Places are the camera's own, below its parent; x and z are the ground.
class WarChessCameraController : public Component {
 public:
  void InitWarChessCamera(Camera& camera, int mapId);
  void AddCameraCommand(std::shared_ptr<WarChessCameraCommand> command);
  void ExecuteCommands();
  void TerminateAllCommands();
  void StopTweenFollow();
  void ClearFollowCommand();
  void MarkCurrentCameraTransform();

  // What the commands do. Those that take several frames answer whether they are over.
  void HandleMovement(Vec2 delta);
  void HandleZoom(float scale);
  bool HandleZoomTo(const Vec3& endPos);  // one step there; false where the board ends
  bool HandleMoveTo(const Vec3& worldPos, bool needTween);
  void HandleFollow(const Vec3& worldPos);
  void HandleDynamicFollow(const Vec3& moveDir, const Vec3& targetPos);
  void HandleTweenFollow(const Vec3& worldPos);
  void ResetToMarkedTransform();

  Vec3 GetCurrentCameraLocalPosition() const { return warChessCamera->node.LocalPosition(); }
  Vec3 GetCurrentCameraFowardVector() const { return warChessCamera->node.Forward(); }

  bool isCommandQueueLocked = false;  // while the game moves the camera by itself, the player can't
  bool enableCameraZoom = true;

  Setting<float> cameraMovementVelocity{this, "cameraMovementVelocity", 30.f};  // for a drag across the screen
  Setting<float> cameraAngle{this, "cameraAngle", 50.f};
  Setting<float> cameraHeight{this, "cameraHeight", 9.5f};
  Setting<float> cameraMaxHeight{this, "cameraMaxHeight", 14.f}, cameraMinHeight{this, "cameraMinHeight", 4.f};
  Setting<bool> invertCameraMoveDirections{this, "invertCameraMoveDirections"};
  Setting<float> cameraDynamicFollowThreshold{this, "cameraDynamicFollowThreshold", 8.f};  // squared
  Setting<float> zoomToLerpAmount{this, "zoomToLerpAmount", 0.05f};

 private:
  struct MarkedTransform {
    Vec3 localPosition;
    Quat localRotation;
    Vec3 localScale;
    float fov;
  };

  void InitCameraMoveArea(int mapId);
  Vec3 ClampToCameraMoveArea(const Vec3& place) const;
  Vec3 CalculateTargetPos(const Vec3& worldPos, bool useDefaultCameraHeight) const;
  Vec3 BelowParent(const Vec3& worldPos) const;
  void MoveTo(const Vec3& place) { warChessCamera->node.SetLocalPosition(place); }
  bool GlideTo(const Vec3& worldPos);  // a part of the way; true when it is there
  template <class... Kinds>
  void Drop();

  Handle<Camera> warChessCamera;
  std::deque<std::shared_ptr<WarChessCameraCommand>> commandQueue;  // the first is under way
  std::optional<MarkedTransform> mark;
  TableWarChessSceneCameraArea area;
  Vec3 least, most;  // of x and z
};
