/*
 * Loads a chapter's decoration into the scene and drives the copy's Tick each frame. Every table
 * row with a model gets its own coroutine, which waits for the asset, spawns it and places it
 * under resRoot. loadPath links loading and release: an entry taken out during the wait makes the
 * coroutine stop.
 */
#include "features/war_chess/WarChessRoot.h"

#include "assets/load_events/GameObjectLoadEvent.h"
#include "engine/templates/Class.h"
#include "features/war_chess/guide/WCGuideManager.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WCCopyData.h"
#include "queries/TableScriptableModelBlo.h"
#include "queries/TableWarChessBlo.h"

template ClassInfo& ClassInfo::Of<WarChessRoot>();
static Class<WarChessRoot> warChessRootEntry{"WarChessRoot"};

void WarChessRoot::OnFrame() { WarChess().Tick(); }

void WarChessRoot::LoadSceneResources() {
  for (const auto* row : TableWarChessBlo::GetWarChessMapResources(WarChess().warChessData->chapterId)) {
    const auto* look = TableScriptableModelBlo::GetModelDataById(row->modelId);
    if (look) Run(Load(row->id, AssetPrefixes::simpleModelPrefix + std::string(look->ModelResPath)));
  }
}

Routine WarChessRoot::Load(int dictId, std::string path) {
  auto* load = loads.SendEvent<GameObjectLoadEvent>(path);
  if (!load) co_return;
  // Entered before the wait, so that a load still under way can be released too.
  loadPath[dictId] = {load};
  // The map is asked first: once the entry is gone the load has been released and must not be
  // touched.
  co_await Until{[=, this] { return !loadPath.contains(dictId) || load->IsLoadComplete() || load->IsLoadFailed(); }};
  const auto* row = tableWarChessSceneResouceDao.GetById(dictId);
  Node* object = loadPath.contains(dictId) ? load->SpawnGameObject() : nullptr;
  if (!object || !row) co_return;
  // Kept for Release, which has to give the object back.
  loadPath[dictId].object = object;
  object->SetParent(resRoot, Keep::Local);
  object->SetLocalPosition({row->posX, row->posY, row->posZ});
  object->SetLocalScale(Vec3::one * row->scale);
  object->SetLocalEuler({0, row->direction, 0});
}

// The spawned object goes back before the asset that it came from is unloaded. While loading there
// is no object yet.
void WarChessRoot::Release(const Decoration& decoration) {
  if (decoration.object) AssetLoadHelper::Instance().UnspawnBundleObject(decoration.object);
  decoration.load->Unload();
}

void WarChessRoot::UnLoadSceneResources(int dictId) {
  if (const auto found = loadPath.extract(dictId)) Release(found.mapped());
}

void WarChessRoot::ShowDangerousMesh(std::shared_ptr<Mesh> mesh) {
  areaMesh.SetActive(true);
  areaMesh->SetMesh(std::move(mesh));
}

void WarChessRoot::OnDestroy() {
  // The map is emptied before anything is released, so no entry is left that points to a released
  // load.
  for (const auto& [id, decoration] : std::exchange(loadPath, {})) Release(decoration);
  loads.Uninitialize();
}
