/*
 * Each frame puts the main camera 9 above and 8 behind the character, looking down at 45 degrees.
 * Position and view turn by the same yaw, which is 0 unless the type is Copy.
 */
#include "render/scene_art/walking/ArtSceneController.h"

#include "render/scene_art/walking/ArtCharacterRun.h"

static Class<ArtSceneController> artSceneControllerEntry{"ArtSceneController"};

void ArtSceneController::OnFrame() {
  const auto* character = node.GetBelow<ArtCharacterController>();
  Camera* camera = MainCamera();
  if (!character || !camera) return;
  const float yaw = cameraType == CameraType::Copy ? float(cameraAngle) : 0;
  camera->node.SetPosition(character->node.Position() + Quat::Euler(0, yaw, 0) * Vec3{0, 9, -8});
  camera->node.SetEuler({45, yaw, 0});
  camera->SetFov(38);
}
