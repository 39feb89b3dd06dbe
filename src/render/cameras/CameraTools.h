#pragma once

class Camera;

// The cameras of the game and which of them shows the world.
class CameraTools {
 public:
  static Camera* SceneCamera();
  static bool IsSceneCameraCurrent();
};
