/*
 * Sets up and runs the sea around a boat. InitOceanSystem builds the tiles, the waves and the
 * coloured areas once, but takes a new boat on each call that brings one. Each frame then shows
 * the tiles near the boat, while each physics step fits the registered floating objects to the
 * height and slope of the waves. Clean takes down what the setup made, listeners included.
 */
#include "render/ocean/OceanSystem.h"

#include "framework/events/EventManager.h"
#include "render/ocean/OceanRenderController.h"
#include "render/tools/ShaderPropertyBinding.h"
#include "scene/Events.h"
#include "scene/SceneManager.h"
#include "tables/TableSeaAreaSpecialArea.h"

static Class<OceanSystem> oceanSystemEntry{"OceanSystem"};

OceanSystem* OceanSystem::Below(const Node* sceneRoot) {
  const Node* found = sceneRoot ? sceneRoot->Find("Models/OceanSystem") : nullptr;
  return found ? found->Get<OceanSystem>() : nullptr;
}

void OceanSystem::OnStart() {
  if (initOceanSystemInStart) InitOceanSystem(*boatTransform);
}

void OceanSystem::InitOceanSystem(Node* boat) {
  if (boat) Follow(*boat);
  // This stands before the early return, so a controller that could not be made for want of a boat
  // is added by a later call.
  if (!oceanRenderControllerGO) AddRenderController();
  if (hasInited() || !BuildTiles()) return;
  if (*oceanBaseMeshMat) waves.InitOceanWaveInfo(**oceanBaseMeshMat);
  InitSpecialSeaArea();
  ShaderLODListener();
  EventManager::AddEventListener(CommonEvent::ON_SA_SPEED_UP_BEGIN, this, &OceanSystem::ChangeViewRadius);
  EventManager::AddEventListener(CommonEvent::ON_SA_SPEED_UP_END, this, &OceanSystem::ResetViewRadius);
}

void OceanSystem::Follow(Node& boat) {
  boatTransform = boat;
  if (auto* reflection = node.Get<PlanarReflection>()) reflection->myPlane = &boat;
  if (auto* refraction = node.Get<RefractionObject>()) refraction->Center = &boat;
}

void OceanSystem::AddRenderController() {
  if (!*controllerTemplate || !*boatTransform) return;
  oceanRenderControllerGO = Copy(**controllerTemplate, *boatTransform);
  oceanRenderControllerGO->SetLocalPosition({});
  oceanRenderControllerGO->GetOrAdd<OceanRenderController>().Serve(node);
}

bool OceanSystem::BuildTiles() {
  auto mesh = OceanTiles::BuildMeshData(meshWidth, meshHeight, meshSizeScale);
  if (!mesh || tileRows < 1 || tileColumns < 1) return false;
  const Vec2 size = Vec2{float(meshWidth), float(meshHeight)} * meshSizeScale;
  tiles.emplace(OceanTiles::Look{std::move(mesh), oceanBaseMeshMat, size});
  if (enableHighPerformanceMode) {
    tiles->BuildOceanTilesWithRegionsRecursively(node, tileRows, tileColumns);
  } else {
    tiles->BuildOceanTiles(node, tileRows, tileColumns);
  }
  return true;
}

void OceanSystem::InitSpecialSeaArea() {
  auto* colorGradient = node.Get<ColorGradient>();
  if (!*specialAreaTemplate || !colorGradient) return;
  const auto& scene = SceneManager::Instance().currentScene;
  for (const TableSeaAreaSpecialArea* row : tableSeaAreaSpecialAreaDao) {
    if (!scene || row->sceneId != scene->SceneID) continue;
    Node& area = *specialAreas.emplace_back(Copy(**specialAreaTemplate, node.Parent()));
    area.SetLocalPosition({row->specAreaPosX, 0, row->specAreaPosZ});
    area.SetLocalScale({row->specAreaScale, 0, row->specAreaScale});
    if (auto* renderer = area.GetBelow<Renderer>(true)) {
      renderer->overrides.SetColor(ShaderPropertyBinding::_Color,
                                   {row->specAreaColorR, row->specAreaColorG, row->specAreaColorB, 1});
      colorGradient->AddGradientAreaRenderers(*renderer);
    }
    area.SetActive(false);  // it is only seen as the water's colour
  }
}

void OceanSystem::Clean() {
  if (hasInited()) {
    EventManager::RemoveEventListener(CommonEvent::ON_SA_SPEED_UP_BEGIN, this, &OceanSystem::ChangeViewRadius);
    EventManager::RemoveEventListener(CommonEvent::ON_SA_SPEED_UP_END, this, &OceanSystem::ResetViewRadius);
  }
  tiles.reset();
  buoyancyNeededObjectData.clear();
  // The areas hang below this node's parent, the debug mesh was given no parent and the controller
  // hangs below the boat, so the loop over the children would miss them.
  for (Node* area : std::exchange(specialAreas, {})) Destroy(area);
  Destroy(std::exchange(baseMeshDebugGo, nullptr).Get());
  Destroy(std::exchange(oceanRenderControllerGO, nullptr).Get());
  for (Node* child : node.Children()) Destroy(child);
}

void OceanSystem::OnFrame() {
  if (!tiles || !*boatTransform) return;
  const Vec3 boat = node.ToLocal((*boatTransform)->Position());
  boatPosInLocalXZ = Vec2{boat.x, boat.z} + (tiles->HasRegions() ? *boatLocationOffset : Vec2());
  // The radius goes in squared: 300 is passed as 90000.
  tiles->ShowAround(boatPosInLocalXZ, viewRadius * viewRadius);
}

Routine OceanSystem::NarrowView() {
  co_await RealSeconds(1.5f);
  // A radius of 300 becomes 200. It scales the radius as it stands after the wait, not as it was
  // at the call.
  viewRadius = viewRadius * 0.6666667f;
}

// A detail limit of 200 gives 0.2 and one of 201 gives 0.5. The limit is read only when this is
// called.
void OceanSystem::ShaderLODListener() { buoyancyScale = TheShaderGlobals().maxDetail < 201 ? 0.2f : 0.5f; }

void OceanSystem::RegistInBuoyancyUpdateList(std::shared_ptr<BuoyancyData> data) {
  buoyancyNeededObjectData.push_back(std::move(data));
}

void OceanSystem::FetchOceanBuoyancy(const Vec3& worldPos, float draft, float& y, Vec3& normal) const {
  // Height 0 and a zero normal are the answer while there is no ocean or no boat. With a scale of
  // 0.5 and a draft of 0.15, a wave at 2 gives 1.15.
  y = 0;
  normal = {};
  if (hasInited() && *boatTransform) y = waves.GetGerstnerWaveYPos(worldPos, normal) * buoyancyScale + draft;
}

void OceanSystem::OnPhysicsStep() {
  // Float is handed the dereferenced node, so records whose node is gone must be removed first.
  std::erase_if(buoyancyNeededObjectData,
                [](const auto& data) { return !data || !data->isValid || !data->objectTransform; });
  for (const auto& data : buoyancyNeededObjectData) Float(*data->objectTransform, data->buoyancyDraft);
}

void OceanSystem::Float(Node& object, float draft) const {
  Vec3 place = object.Position(), normal;
  // The position is read afresh and not taken from place, because place.y is the output and is set
  // to 0 before the wave is worked out.
  FetchOceanBuoyancy(object.Position(), draft, place.y, normal);
  // A zero normal means there was no wave to follow, and the object stays as it is.
  if (normal == Vec3::zero) return;
  Vec3 forward = object.Forward();
  forward.y = GetY(forward, normal);
  constexpr float tiltRate = 12;
  // The tilt is eased while the height is set at once. With a step of 0.02, each step goes 12 *
  // 0.02 = 0.24 of the way.
  object.SetRotation(Lerp(object.Rotation(), LookRotation(forward, normal), tiltRate * Clock::step));
  object.SetPosition(place);
}

void OceanSystem::AddRendererToReflectionMarkList(Renderer& renderer) {
  if (auto* mark = node.Get<PlanarReflectionMark>()) mark->AddScenery(renderer);
}

void OceanSystem::DebugMeshData() {
  if (!tiles || !*oceanBaseMeshMat || baseMeshDebugGo) return;
  baseMeshDebugGo = MakeNode("OceanBaseMesh");
  auto& renderer = baseMeshDebugGo->Add<MeshRenderer>();
  renderer.SetMesh(tiles->look.mesh);
  renderer.SetSharedMaterial(oceanBaseMeshMat);
}
