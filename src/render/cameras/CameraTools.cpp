#include "render/cameras/CameraTools.h"

#include "base/Log.h"
#include "base/The.h"
#include "features/guild/UnionCameraController.h"

Camera* CameraTools::SceneCamera() {
  NOT_BUILT("the camera of the scene");
  return nullptr;
}

bool CameraTools::IsSceneCameraCurrent() { return false; }

void CameraTools::SwitchSceneCamera() { NOT_BUILT("switching between cameras"); }
void CameraTools::SwitchUnionCamera() { NOT_BUILT("switching between cameras"); }
UnionCameraController& CameraTools::unionCameraController() { return The<UnionCameraController>(); }
