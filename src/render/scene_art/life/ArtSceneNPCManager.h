#pragma once
#include "engine/templates/Links.h"
#include "render/scene_art/life/ArtSceneNPC.h"

// Makes the figures that stand directly below its groups. A device with little memory keeps only those that are near.
class ArtSceneNPCManager : public Component {
 public:
  Links<std::vector<Handle<Node>>> allNPCGroups{this, "allNPCGroups"};
  Setting<bool> dontUseSceneExtraCullDistance{this, "dontUseSceneExtraCullDistance"};  // goes by the camera
  Setting<float> cullRange{this, "cullRange", 10.f};
  Setting<bool> enableNPCCullingExternal{this, "enableNPCCullingExternal"};  // scenes write it; the device decides
  bool enableNPCCullingInternal = false;

  void OnStart() override;
  void OnFrame() override;

 private:
  void Cull();

  std::vector<Handle<ArtSceneNPC>> artNPCs, allNPCsQueue;
  Handle<Node> sceneMainCameraTransform;
  Vec3 sceneMainCameraFoward;
  float cameraHalfFovX = 0, ticker = 0;
};
