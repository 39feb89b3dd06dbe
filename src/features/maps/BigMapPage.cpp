/*
 * Draws the map of a scene with icons, a list of things to walk to, and the player's own place.
 * ShowScene does the main work for opening, reopening and task updates: it picks the scene, writes
 * the labels, starts loading the picture, fits the view and rebuilds icons and list. OnFrame then
 * keeps the player's icon and coordinates current. The view is either whole, laid out from the
 * scene's table row, or near and open to dragging, which isCanDrag tells.
 */
#include "features/maps/BigMapPage.h"

#include "assets/AssetManager.h"
#include "assets/AssetPrefixes.h"
#include "common/MiniMap.h"
#include "common/SceneChecks.h"
#include "common/Walks.h"
#include "features/open_sea/Events.h"
#include "features/tasks/Events.h"
#include "features/town/minimap/MiniMapModule.h"
#include "features/town/minimap/QXMiniMapAtlas.h"
#include "framework/config/MinimapConstDefine.h"
#include "queries/TableSceneBlo.h"
#include "scene/auto_path/AutoPathHelper.h"
#include "scene/JoyStickManager.h"
#include "scene/LogicBotManager.h"
#include "scene/objects/GameObjManager.h"
#include "scene/objects/Npc.h"
#include "scene/SceneManager.h"

static Class<BigMapEntityListItem> bigMapEntityListItemEntry{"BigMapEntityListItem"};
static PageClass<BigMapPage> seaAreaBigMapPageEntry{"SeaAreaBigMapPage"};
static PageClass<BigMapPage> bigMapPageEntry{"BigMapPage"};

namespace {
constexpr float nearScale = 5;  // units of the page for one of the scene

// The ground is the plane of x and z; the height y is dropped.
Vec2 GroundOf(const GameObj& object) { return {object.Position().x, object.Position().z}; }
Vec2 OriginOf(const TableSceneClient& row) { return {row.minimapOriginX, row.minimapOriginY}; }

bool HasLines(int sceneType) {
  using enum msg::SceneMapTypeEnum;
  static constexpr int types[] = {MAP_TYPE_WILD, MAP_TYPE_CITY,   MAP_TYPE_MSEA, MAP_TYPE_MSEAISLAND,
                                  MAP_TYPE_MAZE, MAP_TYPE_PRISON, MAP_TYPE_KRA,  MAP_TYPE_KRAISLAND};
  return std::ranges::count(types, sceneType) > 0;
}

// RefreshEntityList leaves these out of both icons and list; the player's own icon comes from
// ShowOwnPlace.
bool IsPerson(const GameObj& object) {
  using enum SceneObjectType;
  static constexpr SceneObjectType people[] = {Player, KraPlayer, SuccorRobot, TeamBoss, UnionStronger};
  return std::ranges::count(people, object.ObjType) > 0;
}

// Where it comes in the list: people first, and those of the higher trades before the others.
std::pair<bool, int> RankOf(const GameObj* object) {
  // Pairs compare their first part first, and false sorts before true, so each Npc precedes the
  // other objects. The negated type puts higher values first: 7 and 3 become -7 and -3.
  const auto* npc = dynamic_cast<const Npc*>(object);
  return npc ? std::pair{false, -std::to_underlying(npc->npcType)}
             : std::pair{true, std::to_underlying(object->ObjType)};
}

// The bounds cross when the view is larger than the map, and std::clamp is undefined for such
// bounds. The middle is taken instead: 140 and 60 give 100.
float Within(float value, float low, float high) {
  return low > high ? (low + high) / 2 : std::clamp(value, low, high);
}
}

void BigMapEntityListItem::Show(const GameObj& object, Callback<void()> onChoose) {
  choose = std::move(onChoose);
  nameLabel = object.ObjName;
  const auto sprite = CommonMethod::GetMiniMapEntityListSpriteName(&object);
  iconImage.SetActive(!sprite.empty());
  if (!*iconImage->atlas) iconImage->atlas = QXMiniMapAtlas::OwnIcons();
  iconImage = sprite;
}

void BigMapPage::OnCreate() {
  bigmap->Initialize();
  mapArea->onDown = {this, &BigMapPage::OnPointerDown};
  mapArea->onDrag = {this, &BigMapPage::OnDragMap};
}

void BigMapPage::DoOpen() {
  QXPage::DoOpen();
  // A new opening starts with the whole map, while DoReopen keeps a near view of the same scene.
  isCanDrag = false;
  ShowScene();
  On(CommonEvent::ON_TASK_TASKLIST_UPDATE, &BigMapPage::ShowScene);
  On(CommonEvent::ON_SA_GO_TO_SEA, &BigMapPage::OnKraGoToSea);
}

void BigMapPage::DoClose(bool) {
  // The empty name releases the picture, and a load still under way no longer matches it and is
  // dropped.
  SetMapBg("");
  bigmap->RemoveAllEntities();
}

void BigMapPage::ShowScene() {
  // Hidden until SetMapBg or ShowPicture shows it again, so the former map isn't seen under the
  // new labels.
  bigmap.SetActive(false);
  const auto scene = SceneManager::Instance().currentScene;
  if (!scene) return;
  const bool isAskedFor = Params().Is<int>();
  // An int parameter names the scene to show; without one it is the player's own. The former id is
  // kept to tell whether the scene changed, since a near view of one scene has no meaning in
  // another.
  const int shownBefore = std::exchange(sceneId, isAskedFor ? Param<int>() : scene->SceneID);
  if (sceneId != shownBefore) isCanDrag = false;
  isCurrSceneMap = sceneId == scene->SceneID;
  btnSeaArea.SetActive(isAskedFor && isCurrSceneMap);
  btnTrans.SetActive(!isCurrSceneMap);
  sceneClientData = TableSceneBlo::GetTableSceneClient(sceneId);
  worldMapButton.SetActive(sceneClientData && sceneClientData->enableWorldMap == 1);
  const int sceneType = FieldOr(TableSceneBlo::GetTableScene(sceneId), &TableScene::type, 0);
  ShowLabels(scene->LineID, sceneType);
  if (sceneClientData) SetMapBg(CommonMethod::GetBigMapName(sceneType, sceneId, *sceneClientData));
  if (!isCanDrag) UpdateBigMapData();  // else the view stays where the player has drawn it
  RefreshEntityList();
}

void BigMapPage::ShowLabels(int lineId, int sceneType) {
  // Kept in a field because ShowOwnPlace appends it to the coordinates in each frame. Until then,
  // and for another scene, posLabel shows it alone.
  lineText = HasLines(sceneType) ? fmt::format("<color='#f1a33d'>{} {}</color>", T("text_map_fenxian"), lineId) : "";
  posLabel = lineText;
  locationLabel = fmt::format("<color='#f2637d'>{}</color> {}", T("text_map_location"),
                              sceneClientData ? sceneClientData->sceneText : std::string_view());
}

void BigMapPage::UpdateBigMapData() {
  if (!sceneClientData) return;
  const auto& row = *sceneClientData;
  bigmap->SetBgSize({row.mapSizeX, row.mapSizeZ});
  // The offset is the negated origin and the pivot the origin itself: an origin of (30, 20) gives
  // (-30, -20) here and (30, 20) below.
  bigmap->SetBgOffset(-OriginOf(row));
  bigmap->SetScale({row.bigmapScaleX, row.bigmapScaleY});
  bigmap->SetPivot(OriginOf(row));
  bigmap->SetAngle(row.mapRotation);
  bigmap->node.rect->SetAnchored({row.bigmapOffsetX, row.bigmapOffsetY});
}

void BigMapPage::SetMapBg(const std::string& name) {
  // The picture is the same, so the map only has to be made visible again.
  if (name == _bgImageName) return bigmap.SetActive(true);
  auto& assets = AssetManager::Instance();
  const auto pathOf = [](const std::string& picture) { return AssetPrefixes::miniMapPrefix + picture; };
  const std::string old = std::exchange(_bgImageName, name);
  // The map lets go of the texture before the asset behind it is unloaded.
  bigmap->SetBgTexture(nullptr);
  if (!old.empty() && assets.WillLoadAsset(pathOf(old))) assets.UnloadAsset(pathOf(old));
  if (name.empty()) return bigmap.SetActive(true);
  // The page may be gone or want another picture by the time this one arrives. If B is asked for
  // while A is loading, A's callback finds B in _bgImageName and does nothing.
  assets.LoadAssetAsync(pathOf(name),
                        [self = Handle<BigMapPage>(this), name](const std::shared_ptr<Asset>& picture, const Any&) {
                          if (self && self->_bgImageName == name)
                            self->ShowPicture(std::dynamic_pointer_cast<Texture>(picture));
                        });
}

// An asset that is no Texture arrives as null; the map is shown even so, with its icons.
void BigMapPage::ShowPicture(std::shared_ptr<const Surface> picture) {
  bigmap->SetBgTexture(std::move(picture));
  bigmap.SetActive(true);
}

void BigMapPage::RefreshEntityList() {
  bigmap->RemoveAllEntities();
  std::vector<GameObj*> named;
  // The scan covers the objects around the player, so for another scene both icons and list stay
  // empty.
  if (isCurrSceneMap) {
    GameObjManager::TriggerObjScanAll([&](GameObj& object) {
      if (IsPerson(object) || !object.ShowOnMap || !object.SelfVisible) return;
      if (CommonMethod::GetMiniMapObjSpriteName(&object).empty()) return;
      AddIcon(object);
      // Resources and nameless objects get an icon but no row in the list.
      if (!object.ObjName.empty() && object.ObjType != SceneObjectType::Resources) named.push_back(&object);
    });
    AddUnitsOfMode();
  }
  ShowList(std::move(named));
}

void BigMapPage::AddIcon(const GameObj& object) {
  const auto sprite = CommonMethod::GetMiniMapObjSpriteName(&object);
  // ShowOwnPlace calls this in each frame. The test for an existing icon ends the repeats early,
  // and once RefreshEntityList has removed the icons, the next frame puts the player's back.
  if (sprite.empty() || bigmap->ExistsEntity(object.GUID)) return;
  auto* icon = bigmap->AddEntity(object.GUID, sprite, GroundOf(object), CommonMethod::GetMiniMapObjDepth(&object));
  if (!icon) return;
  icon->SetScale(Vec2::one * (CommonMethod::GetMiniMapObjScale(&object) * MinimapConstDefine::BigMapEntityGlobalScale));
  icon->IgnoreMapRotation = true;
  icon->SetAbsoluteDirection({});
}

// What is no object of the scene, like the buildings of a home land, is on the minimap already.
void BigMapPage::AddUnitsOfMode() {
  const auto* module = MiniMapModule::Find();
  const AMMiniMap* minimap = module ? module->MiniMap() : nullptr;
  if (!minimap) return;
  for (const auto* unit : minimap->GetAllEntities()) {
    // Objects of the scene are skipped even without an icon here; otherwise those that
    // RefreshEntityList left out on purpose, such as other people, would come in from the minimap.
    if (bigmap->ExistsEntity(unit->EntityId) || GameObjManager::FindObjectScanAll(unit->EntityId)) continue;
    auto* icon = bigmap->AddEntity(unit->EntityId, unit->SpriteName(), unit->Position(), unit->Depth());
    if (!icon) continue;
    icon->SetScale(unit->Scale());
    icon->IgnoreMapRotation = true;
    icon->SetAbsoluteAngle(unit->AbsoluteAngle());
  }
}

void BigMapPage::ShowList(std::vector<GameObj*> objects) {
  std::ranges::stable_sort(objects, {}, &RankOf);
  std::vector<Handle<GameObj>> shown(objects.begin(), objects.end());
  entityListScrollView->Show(shown, [this](BigMapEntityListItem& row, const Handle<GameObj>& object) {
    // The press carries a handle, since the object may leave while the page is open;
    // OnClickEntityItem then gets null.
    row.Show(*object, [this, object] { OnClickEntityItem(object); });
  });
}

void BigMapPage::OnClickEntityItem(GameObj* object) {
  // The page closes first, so the player is back in the scene even if the walk is refused.
  Close();
  if (LogicBotManager::bottingState()) return Tip(T("UnableToGoInBotting"));
  if (!object) return;
  // The object may vanish during the walk, so it is checked again at the end. It is clicked only
  // when the result is Direct.
  AutoPathHelper::PlayerAutoGotoGameObj(object->GUID, [there = Handle<GameObj>(object)](const AutoPathResult& result) {
    if (result.type == AutoPathResultType::Direct && there) JoyStickManager::NotifyClickObj(*there);
  });
}

void BigMapPage::OnFrame() {
  if (isCurrSceneMap) ShowOwnPlace();
}

void BigMapPage::ShowOwnPlace() {
  const GameObj* host = GameObjManager::GetHostPlayer();
  if (!host) return;
  const Vec2 place = CommonMethod::ScenePosToMiniMapDisplayPos(sceneId, host->Position());
  // The dot parts x from y and is no decimal point: 120.4 and 88.6 show as 120.89.
  posLabel = fmt::format("[ {:.0f}.{:.0f} ] {}", place.x, place.y, lineText);
  AddIcon(*host);
  // Looked up again because AddIcon adds nothing when the object has no sprite.
  if (auto* icon = bigmap->GetEntity(host->GUID)) {
    icon->SetPosition(GroundOf(*host));
    icon->SetDirection({-host->Direction().x, host->Direction().z});
  }
}

void BigMapPage::OnClickMapLocal() {
  isCanDrag = true;
  // OnDragMap divides by nearScale, so the near view must use this very scale.
  bigmap->SetScale({nearScale, nearScale});
  if (const GameObj* host = GameObjManager::GetHostPlayer(); host && isCurrSceneMap) bigmap->SetPivot(GroundOf(*host));
}

void BigMapPage::OnClickMapMax() {
  isCanDrag = false;
  // Laying the map out from its row also resets the pivot, which undoes any dragging.
  UpdateBigMapData();
}

void BigMapPage::OnPointerDown(Vec2 point) {
  // Each drag event is reckoned from the press and not from the event before, so rounding and
  // clamping don't add up.
  startPivot = bigmap->Pivot();
  startTouchPos = point;
}

// The map stays under the finger, however it is turned, and within its edges.
void BigMapPage::OnDragMap(Vec2 point) {
  if (!isCanDrag || !sceneClientData) return;
  const Vec2 drawn = (point - startTouchPos) / nearScale;
  const float turn = ToRadians(bigmap->Angle()), across = std::cos(turn), along = std::sin(turn);
  // The pointer's way, in units of the scene, is turned by the map's angle and subtracted, as the
  // pivot moves against the finger. At angle 0, drawing 50 to the right is 50 / 5 = 10 units, so
  // the pivot's x falls by 10.
  const Vec2 wanted = startPivot - Vec2{drawn.x * across - drawn.y * along, drawn.x * along + drawn.y * across};
  const auto bound = bigmap->GetBoundRect();
  const Vec2 view{std::abs(bound[1].x - bound[0].x) / nearScale, std::abs(bound[2].y - bound[0].y) / nearScale};
  const Vec2 middle = OriginOf(*sceneClientData);
  // The pivot may leave the middle by half of what the view doesn't cover: a map 200 wide seen
  // through 120 allows (200 - 120) / 2 = 40 to either side. A larger view makes this negative, and
  // Within then centres the map.
  const Vec2 free = (Vec2{sceneClientData->mapSizeX, sceneClientData->mapSizeZ} - view) / 2;
  bigmap->SetPivot(
      {Within(wanted.x, middle.x - free.x, middle.x + free.x), Within(wanted.y, middle.y - free.y, middle.y + free.y)});
}

void BigMapPage::OnWorldMapButtonClick() {
  const auto scene = SceneManager::Instance().currentScene;
  // The scene the player is in decides which map opens, not the one shown.
  const bool isAtSea = scene && CommonMethod::IsPlayerInSeaAreaScene(scene->SceneID);
  Close();
  OpenPage(isAtSea ? "UISailingMapPage" : "WorldMapPage");
}

void BigMapPage::StartCountDown() { CommonMethod::AutoGotoSeaAreaScene(sceneId); }
