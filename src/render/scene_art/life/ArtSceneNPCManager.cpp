/*
 * Collects the figures below its groups at the start and makes them from a queue, a frame's whole
 * queue at once. On a device with little memory it also culls every frame, which unloads figures
 * no longer needed and queues those that are needed again. On other devices all are queued once
 * and are not unloaded here.
 */
#include "render/scene_art/life/ArtSceneNPCManager.h"

#include "data/common/DeviceMemory.h"
#include "engine/cameras/Camera.h"

static Class<ArtSceneNPCManager> artSceneNpcManagerEntry{"ArtSceneNPCManager"};

void ArtSceneNPCManager::OnStart() {
  enableNPCCullingInternal = CommonMethod::IsLowMemoryDevice();
  if (const Camera* camera = MainCamera()) {
    sceneMainCameraTransform = camera->node;
    sceneMainCameraFoward = camera->node.Forward();
    cameraHalfFovX = camera->Fov() * camera->Aspect() * 0.5f;
  }
  for (const Node* group : *allNPCGroups) {
    if (!group) continue;
    for (const Node* child : group->Children()) {
      if (auto* figure = child->Get<ArtSceneNPC>()) artNPCs.emplace_back(figure)->Locate();  // it may start later
    }
  }
  // The first cull fills the queue with only the figures that are needed.
  if (enableNPCCullingInternal) return Cull();
  allNPCsQueue = artNPCs;
}

void ArtSceneNPCManager::OnFrame() {
  // The queue is emptied before the next cull adds to it, so a figure waiting to be made is not
  // queued twice.
  for (ArtSceneNPC* figure : std::exchange(allNPCsQueue, {})) {
    if (figure) figure->InstantiateNPCPrefab();
  }
  if (!enableNPCCullingInternal) return;
  if (ticker > 0.5f && sceneMainCameraTransform) sceneMainCameraFoward = sceneMainCameraTransform->Forward();
  Cull();
  ticker += TheClock().unscaledDelta;
}

void ArtSceneNPCManager::Cull() {
  const CrowdView view{sceneMainCameraTransform, sceneMainCameraFoward, cullRange, cameraHalfFovX};
  for (ArtSceneNPC* figure : artNPCs) {
    if (!figure) continue;
    if (figure->IsNPCMatchCullDistance(dontUseSceneExtraCullDistance, view)) {
      figure->UnloadNPCPrefab();
    } else if (!figure->HasLoaded) {
      allNPCsQueue.emplace_back(figure);
    }
  }
}
