/*
 * Runs the small map of a scene as a thin layer over three handles: the copied template, the
 * AMMiniMap in it and the top bar. Initialize fills them, Uninitialize empties them, and the calls
 * between pass through only while the handle they need is set. Pivot, angle and icons go to the
 * AMMiniMap; scene name, coordinates and line go to the top bar. The module itself remembers the
 * map type, which picks the page a tap opens, and the name of the current background, which
 * decides whether a loaded picture is still wanted.
 */
#include "features/town/minimap/MiniMapModule.h"

#include "assets/AssetManager.h"
#include "common/MiniMap.h"
#include "engine/templates/Template.h"
#include "features/town/minimap/MiniMapTopBar.h"
#include "queries/TableSceneBlo.h"
#include "scene/minimap/AMMiniMap.h"
#include "scene/objects/GameObjManager.h"
#include "scene/SceneNames.h"
#include "tables/TableMinMap.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

static constexpr const char* miniMapTemplate = "restobundle/UIModules/MiniMapModule";

static std::string MapPicturePath(const std::string& name) { return "UIPicture/miniMap/" + name; }

// Gate for the default map type only. Without a host player it refuses silently, during a convoy
// it shows a tip, and otherwise the answer is whether a client entry for the current scene is
// found.
static bool MayOpenSceneMap() {
  Log::Info("MiniMap OnClickMap");
  const GameObj* host = GameObjManager::GetHostPlayer();
  if (!host) return false;
  if (host->InState(ActionState_Convoy | ActionState_BeConvoy)) {
    Tip(T("ConvoyCannotOperateMiniMap"));
    return false;
  }
  return TableSceneBlo::GetTableSceneClient(CommonMethod::GetCurrentSceneId());
}

MiniMapModule* MiniMapModule::Find() {
  return PageManager::Exists() ? dynamic_cast<MiniMapModule*>(PageManager::Instance().GetUIModule(Name)) : nullptr;
}

void MiniMapModule::Initialize() {
  // Set before the load, so it says that Initialize ran, not that a map exists; SetClickEvent
  // keeps its type even if the template did not load.
  _initialized = true;
  const auto source = AssetManager::Instance().LoadAssetImmediately<Template>(miniMapTemplate);
  if (!source) return;
  _minimapGo = Copy(*source, &PageManager::Instance().node);
  _minimapGo->SetIndex(0);
  _minimapGo->GetOrAdd<Rect>().SetAnchored({-110, -111.7f});
  _miniMap = _minimapGo->GetBelow<AMMiniMap>(true);
  _topBar = _minimapGo->GetBelow<MiniMapTopBar>(true);
  if (_miniMap && !_miniMap->Initialized()) _miniMap->Initialize();
  if (Node* tapArea = _minimapGo->Find("mapButton")) {
    tapArea->GetOrAdd<Button>().onClick.Add({this, &MiniMapModule::OnClickMap});
  }
  Show();
}

void MiniMapModule::Uninitialize() {
  if (std::exchange(_unInitialized, true)) return Log::Warning("MiniMapModule: Already unInitialized.");
  // Has to come while _miniMap is still set: SetBackground returns at once without it, and the
  // picture would stay loaded.
  SetBackground("");
  if (_miniMap) std::exchange(_miniMap, nullptr)->Uninitialize();
  if (!_minimapGo) return;
  Hide();
  _topBar = nullptr;
  Destroy(std::exchange(_minimapGo, nullptr));
  AssetManager::Instance().UnloadAsset(miniMapTemplate);
}

void MiniMapModule::Show() {
  if (_minimapGo) _minimapGo->SetActive(true);
}

void MiniMapModule::Hide() {
  if (_minimapGo) _minimapGo->SetActive(false);
}

bool MiniMapModule::IsShow() const { return _minimapGo && _minimapGo->Active(); }
AMMiniMap* MiniMapModule::MiniMap() const { return _miniMap; }

void MiniMapModule::SetClickEvent(MapType type) {
  if (!_initialized) return;
  _mapType = type;
  if (_topBar) _topBar->node.SetActive(type != MapType::UnionFight && type != MapType::SeaTreasure);
}

// The page is picked by the enum's number, so the list must keep the order of MapType: SeaArea is
// 3 and gives SeaAreaBigMapPage. Default (0) and Homeland (4) share BigMapPage, but only Default
// has to pass MayOpenSceneMap.
void MiniMapModule::OpenBigMap(MapType type) {
  static constexpr const char* pages[] = {"BigMapPage", "UFBigMapPage", "STBigMapPage", "SeaAreaBigMapPage",
                                          "BigMapPage"};
  if (type != MapType::Default || MayOpenSceneMap()) OpenPage(pages[std::to_underlying(type)]);
}

void MiniMapModule::SetName(std::string_view sceneName) {
  if (_topBar) _topBar->SetNameLabel(sceneName);
}

void MiniMapModule::SetPos(Vec2 place) {
  const int sceneId = CommonMethod::GetCurrentSceneId();
  // The second part of the place is the world's z, so it goes into the third slot here; the pivot
  // below takes the place unconverted.
  if (_topBar) _topBar->SetPosLabel(CommonMethod::ScenePosToMiniMapDisplayPos(sceneId, {place.x, 0, place.y}));
  SetMapPivot(place);
}

void MiniMapModule::SetFenXian(std::string_view lineName) {
  if (_topBar) _topBar->SetFenXian(lineName);
}

void MiniMapModule::ShowFenXian(bool show) {
  if (_topBar) _topBar->ShowFenXian(show);
}

void MiniMapModule::SetMapPivot(Vec2 place) {
  if (_miniMap) _miniMap->SetPivot(place);
}

void MiniMapModule::SetMapAngle(float degrees) {
  if (_miniMap) _miniMap->SetAngle(degrees);
}

void MiniMapModule::SetMapScale(Vec2 scale) {
  if (_miniMap) _miniMap->SetScale(scale);
}

Vec2 MiniMapModule::GetMapPivot() const { return _miniMap ? _miniMap->Pivot() : Vec2(); }
float MiniMapModule::GetMapAngle() const { return _miniMap ? _miniMap->Angle() : 0; }
Vec2 MiniMapModule::GetMapScale() const { return _miniMap ? _miniMap->Scale() : Vec2::one; }

void MiniMapModule::SetOrigin(Vec2 middleOfPicture) {
  // Shifts the picture the opposite way, so a middle of (30, -20) becomes an offset of (-30, 20).
  if (_miniMap) _miniMap->SetBgOffset(-middleOfPicture);
}

void MiniMapModule::SetBgSize(Vec2 size) {
  if (_miniMap) _miniMap->SetBgSize(size);
}

// The new name is stored before the load starts, which tells late pictures apart. If "a" is asked
// for and then "b" before "a" arrives, the callback for "a" finds "b" in _bgImageName and returns.
// Until the right picture comes, the background has no texture and a clear colour.
void MiniMapModule::SetBackground(const std::string& name) {
  if (!_miniMap || name == _bgImageName) return;
  auto& assets = AssetManager::Instance();
  const std::string old = std::exchange(_bgImageName, name);
  _miniMap->SetBgColor(Color::clear);
  _miniMap->SetBgTexture(nullptr);
  if (!old.empty() && assets.WillLoadAsset(MapPicturePath(old))) assets.UnloadAsset(MapPicturePath(old));
  if (name.empty()) return;
  const auto show = [self = Handle<MiniMapModule>(this), name](const std::shared_ptr<Asset>& picture, const Any&) {
    if (!self || !self->_miniMap || self->_bgImageName != name) return;  // another one is wanted by now
    self->_miniMap->SetBgTexture(std::dynamic_pointer_cast<Texture>(picture));
    self->_miniMap->SetBgColor(Color::white);
  };
  assets.LoadAssetAsync(MapPicturePath(name), show);
}

void MiniMapModule::ForceUpdate() {
  if (!_miniMap) return;
  _miniMap->MarkForceUpdate();
  _miniMap->ApplyChanges();
}

AMMiniMapEntity* MiniMapModule::Entity(int64_t id) const { return _miniMap ? _miniMap->GetEntity(id) : nullptr; }

AMMiniMapEntity* MiniMapModule::EntityOrWarning(int64_t id) const {
  if (!Entity(id)) Log::Warning("MiniMapModule: UpdateEntity: Could not find an entity with the given guid '{}'", id);
  return Entity(id);
}

// A known id keeps its entity and gets the new values; a new one is created and then runs through
// the same setters. Either way it ignores the map's rotation and gets an absolute angle of 0.
void MiniMapModule::AddEntity(int64_t id, int depth, float scale, std::string_view spriteName) {
  AMMiniMapEntity* entity = Entity(id);
  if (!entity && _miniMap) entity = _miniMap->AddEntity(id, spriteName, {}, depth);
  if (!entity) return;
  entity->SetDepth(depth);
  entity->SetSpriteName(spriteName);
  entity->IgnoreMapRotation = true;
  entity->SetAbsoluteAngle(0);
  entity->SetScale({scale, scale});
}

Vec2 MiniMapModule::GetEntityPosition(int64_t id) const { return Entity(id) ? Entity(id)->Position() : Vec2(); }
Vec2 MiniMapModule::GetEntityDirection(int64_t id) const { return Entity(id) ? Entity(id)->Direction() : Vec2(); }
int MiniMapModule::GetEntityCount() const { return _miniMap ? _miniMap->EntityCount() : 0; }

AMMiniMapEntity* MiniMapModule::GetMiniMapEntityAt(int index) const {
  return _miniMap ? _miniMap->GetEntityAt(index) : nullptr;
}

void MiniMapModule::RemoveEntity(int64_t id) {
  if (_miniMap) _miniMap->RemoveEntity(id);
}

void MiniMapModule::RemoveAllEntities() {
  if (_miniMap) _miniMap->RemoveAllEntities();
}

void MiniMapModule::UpdateEntity(int64_t id, int depth) {
  if (auto* entity = EntityOrWarning(id)) entity->SetDepth(depth);
}

void MiniMapModule::UpdateEntity(int64_t id, Vec2 position) {
  auto* entity = Entity(id);
  if (!entity) return;
  entity->SetPosition(position);
  entity->IgnoreMapRotation = true;
}

void MiniMapModule::UpdateEntity(int64_t id, Vec2 position, float angle, bool absoluteAngle) {
  auto* entity = EntityOrWarning(id);
  if (!entity) return;
  entity->SetPosition(position);
  if (absoluteAngle) {
    entity->SetAbsoluteAngle(angle);
  } else {
    entity->SetAngle(angle);
  }
}

// Turns the direction into an angle and hands over to the overload above. The test comes first, so
// an unknown id is skipped without the warning which that overload would log.
void MiniMapModule::UpdateEntity(int64_t id, Vec2 position, Vec2 direction, bool absoluteDirection) {
  if (Entity(id)) UpdateEntity(id, position, AMMiniMap::AngleOf(direction), absoluteDirection);
}

void MiniMapModule::UpdateEntityIcon(int64_t id, std::string_view spriteName) {
  if (auto* entity = Entity(id)) entity->SetSpriteName(spriteName);
}

void MiniMapModule::UpdateEntityScale(int64_t id, Vec2 scale) {
  if (auto* entity = Entity(id)) entity->SetScale(scale);
}

std::string_view MiniMapModule::GetMinMapSpriteName(int characterType) {
  // The leading :: is needed, as the class's own Find hides the table search. An unknown type
  // gives an empty name.
  return FieldOr(::Find(tableMinMapDao, &TableMinMap::CharacterType, characterType), &TableMinMap::UseSprite, {});
}
