/*
 * Sets up the minimap for a scene and then keeps its icons in step with what is there.
 * `InitMiniMap` creates the module if there is none and fills it from the scene's table row.
 * `Update` refreshes all icons at intervals and moves the map with the viewer in between. A
 * refresh works by mark and sweep: each source calls `Report`, which notes the id and updates the
 * icon, and icons whose ids were not noted are removed.
 */
#include "scene/minimap/MiniMapManager.h"

#include "common/MiniMap.h"
#include "features/town/minimap/MiniMapModule.h"
#include "framework/config/MinimapConstDefine.h"
#include "queries/TableSceneBlo.h"
#include "scene/minimap/AMMiniMapEntity.h"
#include "scene/objects/GameObjManager.h"
#include "scene/SceneBase.h"
#include "scene/SceneManager.h"
#include "ui/pages/PageManager.h"
#include "ui/pages/PageSettings.h"

static MapType MapTypeOf(int sceneType) {
  using enum msg::SceneMapTypeEnum;
  if (sceneType == MAP_TYPE_HOMELAND) return MapType::Homeland;
  return sceneType == MAP_TYPE_KRA || sceneType == MAP_TYPE_KRA_PVP ? MapType::SeaArea : MapType::Default;
}

static bool IsInLines(int sceneType) {
  using enum msg::SceneMapTypeEnum;
  static constexpr int single[] = {MAP_TYPE_UNIONMANOR, MAP_TYPE_UOIONDINNER, MAP_TYPE_MAIN_RAID, MAP_TYPE_HOMELAND};
  return std::ranges::count(single, sceneType) == 0;
}

// With no page open, the map counts as shown.
static bool PageInFrontShowsMap() {
  const Page* page = PageManager::Instance().CurrentPage();
  return !page || std::ranges::count(PageSettingsOf(page->Name()).showModules, MiniMapModule::Name);
}

// Defined here, where `MiniMapModule` is complete, as its `unique_ptr` requires; the header only
// declares it.
MiniMapManager::MiniMapManager() = default;
MiniMapManager::~MiniMapManager() = default;

void MiniMapManager::InitMiniMap(int sceneId) {
  if (!MiniMapModule::Find()) {
    module = std::make_unique<MiniMapModule>();
    PageManager::Instance().SetUIModule(MiniMapModule::Name, module.get());
    module->Initialize();
  }
  MiniMapModule& map = *MiniMapModule::Find();
  const auto* row = TableSceneBlo::GetTableSceneClient(sceneId);
  // Icons of the previous scene go even if the new one has no row; the map is then hidden and left
  // otherwise unchanged.
  map.RemoveAllEntities();
  if (row && PageInFrontShowsMap()) {
    map.Show();
  } else {
    map.Hide();
  }
  if (!row) return;
  const auto* scene = SceneManager::Instance().currentScene.get();
  // The current scene may not be the requested one; its type is then not used, and the map type
  // falls to `MapType::Default`.
  const int sceneType = scene && scene->SceneID == sceneId ? scene->SceneType : msg::SceneMapTypeEnum::MAP_INVAILD;
  const bool hasLines = scene && IsInLines(sceneType);
  map.SetClickEvent(MapTypeOf(sceneType));
  map.SetName(row->sceneText);
  map.ShowFenXian(hasLines);
  if (hasLines) map.SetFenXian(std::to_string(scene->LineID));
  map.SetMapAngle(row->mapRotation);
  map.SetMapScale({row->minimapScaleX, row->minimapScaleY});
  map.SetOrigin({row->minimapOriginX, row->minimapOriginY});
  map.SetBgSize({row->mapSizeX, row->mapSizeZ});
  map.SetBackground(CommonMethod::GetMiniMapName(sceneType, sceneId, *row));
  // Makes the next `Update` of a shown map refresh at once.
  untilRefresh = 0;
}

// The map glides with the player in every frame; the others may step.
void MiniMapManager::Update(float seconds) {
  constexpr float interval = 0.1f;
  MiniMapModule* map = MiniMapModule::Find();
  // The countdown also rests while the map is hidden.
  if (!map || !map->IsShow()) return;
  if ((untilRefresh -= seconds) <= 0) {
    // The interval starts afresh instead of carrying the remainder: frames of 0.03 seconds refresh
    // on every fourth.
    untilRefresh = interval;
    Refresh();
  }
  // A map type with its own source does not follow the viewer.
  GameObj* viewer = sources.contains(map->mapType()) ? nullptr : GameObjManager::GetViewer();
  if (!viewer) return;
  map->SetPos({viewer->Position().x, viewer->Position().z});
  ReportObject(*viewer);
}

void MiniMapManager::Refresh() {
  // Needs an existing module, which `Update` has checked.
  MiniMapModule& map = *MiniMapModule::Find();
  reported.clear();
  const auto own = sources.find(map.mapType());
  // An own source replaces the scan of the scene, while additions run after either.
  if (own != sources.end()) {
    own->second();
  } else {
    GameObjManager::TriggerObjScanAll({this, &MiniMapManager::ReportObject});
  }
  if (const auto more = additions.find(map.mapType()); more != additions.end()) more->second();
  // Counts down so that a removal does not disturb the indexes still to be visited.
  for (int index = map.GetEntityCount() - 1; index >= 0; --index) {
    const int64_t id = map.GetMiniMapEntityAt(index)->EntityId;
    if (!reported.contains(id)) map.RemoveEntity(id);
  }
}

void MiniMapManager::ReportObject(GameObj& object) {
  // An object that becomes hidden is no longer reported, so the next refresh removes its icon.
  if (!object.ShowOnMap || !object.SelfVisible) return;
  Report({.id = object.GUID,
          .sprite = CommonMethod::GetMiniMapObjSpriteName(&object),
          .depth = CommonMethod::GetMiniMapObjDepth(&object),
          .scale = CommonMethod::GetMiniMapObjScale(&object),
          .position = object.Position(),
          .facing = object.IsHostPlayer() ? std::optional(object.Direction()) : std::nullopt});
}

void MiniMapManager::Report(const Icon& icon) {
  MiniMapModule* map = MiniMapModule::Find();
  // An icon without a sprite name is not noted either, so one already on the map under that id
  // goes with the next sweep.
  if (!map || icon.sprite.empty()) return;
  reported.insert(icon.id);
  // Runs for known ids too, at each report.
  map->AddEntity(icon.id, icon.depth, icon.scale * MinimapConstDefine::MiniMapGlobalScale, icon.sprite);
  // The map shows the ground plane, so height is dropped.
  const Vec2 place{icon.position.x, icon.position.z};
  if (!icon.facing) return map->UpdateEntity(icon.id, place);
  map->UpdateEntity(icon.id, place, Vec2{-icon.facing->x, icon.facing->z}, false);
}
