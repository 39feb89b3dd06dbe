#pragma once

class Camera;
class UnionCameraController;

// The cameras of the game and which of them shows the world.
class CameraTools {
 public:
  static Camera* SceneCamera();
  static bool IsSceneCameraCurrent();

  static void SwitchSceneCamera();
  static void SwitchUnionCamera();
  static UnionCameraController& unionCameraController();
};
