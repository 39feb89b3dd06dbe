#include "render/cameras/CameraTools.h"

#include "base/Log.h"

Camera* CameraTools::SceneCamera() {
  NOT_BUILT("the camera of the scene");
  return nullptr;
}

bool CameraTools::IsSceneCameraCurrent() { return false; }
