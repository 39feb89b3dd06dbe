#pragma once
#include "base/maths/TInt3.h"
#include "engine/animation/Controller.h"
#include "engine/templates/Template.h"
#include "engine/templates/Ui.h"

// Where a camera stands and how far and wide it counts as seeing, on the ground.
struct CrowdView {
  const Node* cameraTransform = nullptr;
  Vec3 cameraForward{};
  float cullRange = 0, cameraHalfFovX = 0;
};

// A figure of a scene's crowd: some models that its manager makes when they are needed. In view it shows, in a band
// around the view it is kept but hidden, and beyond that it is unloaded.
class ArtSceneNPC : public Component {
 public:
  void Locate();  // anew
  void InstantiateNPCPrefab();
  void UnloadNPCPrefab();

  // Whether it is not needed: by the camera, or else by its distance from the player.
  bool IsNPCMatchCullDistance(bool dontUseSceneExtraCullDistance, const CrowdView& view);

  Setting<std::vector<Vec3>> modelPrefabLocalPositions{this, "modelPrefabLocalPositions"};
  Setting<std::vector<std::shared_ptr<Template>>> modelPrefabGroup{this, "modelPrefabGroup"};
  Setting<std::vector<std::shared_ptr<const Controller>>> modelAnimatorController{this, "modelAnimatorController"};
  bool HasLoaded = false;

  void OnStart() override { Locate(); }

 private:
  void GetCullConditionByExternalData(const CrowdView& view);
  void GetCullConditionBySceneData();
  Vec3 PlaceOf(size_t model) const;

  // The width of the band: degrees and metres from the camera, squares of thousandths from the player.
  Setting<float> triggerDestroyAngle{this, "triggerDestroyAngle", 5.f};
  Setting<float> triggerDestroyOffsetFloat{this, "triggerDestroyOffsetFloat", 4.f};
  Setting<int64_t> triggerDestroyOffset{this, "triggerDestroyOffset", 400'000'000};

  std::vector<Handle<Node>> modelInstance;
  Vec3 npcRealPos;
  TInt3 npcRealTPos;
  bool isInsideHideArea = false, isInsideViewArea = false;
};
