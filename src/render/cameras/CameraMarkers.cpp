#include "engine/templates/Class.h"

// Marks that authors of scenes put on cameras. They do nothing.
namespace {
class CameraUseage : public Component {};
class SyncWithSceneCamera : public Component {};
}

static Class<CameraUseage> cameraUseageEntry{"CameraUseage"};
static Class<SyncWithSceneCamera> syncWithSceneCameraEntry{"SyncWithSceneCamera"};
