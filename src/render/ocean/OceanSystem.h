#pragma once
#include "engine/templates/Links.h"
#include "engine/templates/Template.h"
#include "render/ocean/OceanTiles.h"
#include "render/ocean/OceanWaves.h"
#include "render/water/WaterSurface.h"

struct BuoyancyData {
  Handle<Node> objectTransform;
  float buoyancyDraft = 0;  // above the waves
  bool isValid = true;
};

// The open sea: tiles that are shown around a boat, and waves that lift and tilt whatever has an `OceanBuoyancy`.
//   if (auto* ocean = OceanSystem::Below(sceneRoot)) ocean->InitOceanSystem(&ship);
class OceanSystem : public WaterSurface {
 public:
  static OceanSystem* Below(const Node* sceneRoot);

  void InitOceanSystem(Node* boat);  // once it stands, this only changes the boat
  void Clean();
  const OceanTiles* Tiles() const { return tiles ? &*tiles : nullptr; }
  bool hasInited() const { return tiles.has_value(); }
  std::shared_ptr<Material> BaseMaterial() const override { return oceanBaseMeshMat; }

  void ChangeViewRadius() { viewRadius = viewRadius * 1.5f; }  // while the boat is sped up
  void ResetViewRadius() { Run(NarrowView()); }

  void RegistInBuoyancyUpdateList(std::shared_ptr<BuoyancyData> data);
  void FetchOceanBuoyancy(const Vec3& worldPos, float draft, float& y, Vec3& normal) const;  // zeros without a boat
  static float GetY(const Vec3& a, const Vec3& n) { return n.y == 0 ? 0 : -(a.x * n.x + a.z * n.z) / n.y; }
  void ShaderLODListener();

  void AddRendererToReflectionMarkList(Renderer& renderer);
  void DebugMeshData();

  Setting<int> tileRows{this, "tileRows"}, tileColumns{this, "tileColumns"};
  Setting<int> meshWidth{this, "meshWidth"}, meshHeight{this, "meshHeight"};  // cells of a tile
  Setting<float> meshSizeScale{this, "meshSizeScale", 1.f}, viewRadius{this, "viewRadius"};
  Links<Handle<Node>> boatTransform{this, "boatTransform"};
  Setting<Vec2> boatLocationOffset{this, "boatLocationOffset", {-20, 20}};
  Setting<bool> enableHighPerformanceMode{this, "enableHighPerformanceMode", true};  // hides whole regions
  Setting<std::shared_ptr<Material>> oceanBaseMeshMat{this, "oceanBaseMeshMat"};
  Setting<std::shared_ptr<Template>> controllerTemplate{this, "controllerTemplate"};
  Setting<std::shared_ptr<Template>> specialAreaTemplate{this, "specialAreaTemplate"};
  Setting<bool> initOceanSystemInStart{this, "initOceanSystemInStart"};

  OceanWaves waves;
  float buoyancyScale = 0.5f;
  Vec2 boatPosInLocalXZ;

  void OnStart() override;
  void OnFrame() override;
  void OnPhysicsStep() override;
  void OnDestroy() override { Clean(); }

 private:
  void Follow(Node& boat);
  void AddRenderController();
  bool BuildTiles();
  void InitSpecialSeaArea();
  void Float(Node& object, float draft) const;
  Routine NarrowView();

  std::optional<OceanTiles> tiles;
  std::vector<std::shared_ptr<BuoyancyData>> buoyancyNeededObjectData;
  std::vector<Handle<Node>> specialAreas;
  Handle<Node> oceanRenderControllerGO, baseMeshDebugGo;
};
