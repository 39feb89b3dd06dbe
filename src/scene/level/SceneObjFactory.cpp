/*
 * Builds what a level record describes. CreateObject finds the record's type in levelMakers,
 * IfOfClass checks that the record's class agrees, and the chosen maker creates either a plain
 * node or an object owned by a manager. What is made then goes through InitSceneObj, which places,
 * names and marks it with a SceneObj. Plain nodes are destroyed by an undo left with the current
 * scene; objects from managers get no such undo here. Caves reuse the door and point makers and
 * hang the results below themselves.
 */
#include "scene/level/SceneObjFactory.h"

#include "assets/AssetManager.h"
#include "assets/AssetPrefixes.h"
#include "base/EnumText.h"
#include "engine/cameras/Camera.h"
#include "engine/space/Collider.h"
#include "framework/events/EventManager.h"
#include "scene/Events.h"
#include "scene/level/caves/MonsterCave.h"
#include "scene/level/GameBoxManager.h"
#include "scene/level/GameSceneStaticObjManager.h"
#include "scene/level/LevelObjects.h"
#include "scene/level/SceneObj.h"
#include "scene/navigation/RectShape.h"
#include "scene/objects/GameMonsterManager.h"
#include "scene/objects/GamePickManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneManager.h"

namespace {
template <class Data>
using Record = const std::shared_ptr<Data>&;

// With no current scene the undo is dropped without being run, so makers should be called while a
// scene is set.
void UntilSceneEnds(std::function<void()> undo) {
  if (const auto& scene = SceneManager::Instance().currentScene) scene->Lasting().Add(std::move(undo));
}

// The undo keeps a handle and not a reference, since the node may be gone before the scene ends.
Node& FinishPlain(Record<ObjectData> record, Node& node) {
  UntilSceneEnds([made = Handle(node)] { DestroyNow(made); });
  return SceneObjFactory::InitSceneObj(record, node);
}

// The empty name lasts until InitSceneObj puts the record's id in its place.
Node* MakeMarker(Record<ObjectData> record) { return &FinishPlain(record, MakeNode("", &SceneRootNode())); }
// Passing the object along lets SceneObj::GetData read the live state of a monster or a chest
// later on.
Node* FinishObject(Record<ObjectData> record, GameObj& object) {
  return &SceneObjFactory::InitSceneObj(record, object.Root(), &object);
}

// Fills what the params of units, doors, resources and chests have in common; model and kind are
// left to the caller. The Guid is drawn anew on each call, while objectName repeats the record's
// id.
template <class Param>
Param ParamAt(const ObjectData& record) {
  Param param;
  param.Guid = GameObjParam::GenerateGUID();
  param.objectName = record.objectId;
  param.Position = record.Position();
  param.Direction = record.Forward();
  return param;
}

void AddBox(Node& node, const Vec3& size, bool isTrigger) {
  auto& box = node.Add<BoxCollider>();
  box.SetSize(size);
  box.SetTrigger(isTrigger);
}

Node* MakeUnit(Record<UnitData> record) {
  const MonsterAIInfo& info = record->unitExtrInfo;
  auto param = ParamAt<MonsterParam>(*record);
  param.M_AI_Data.emplace(info, record->objectId, record->Position(), record->Forward(), record->Scale());
  param.M_AI_Data->defultOffset = info.defultUseOffset;
  param.ModelId = info.modelId;
  Monster& monster = *GameMonsterManager::Instance().CreateObj(param);
  // Kinds are compared by their order in the enum, so one added outside FixStand to OneLine is
  // logged when visible and kept off the map.
  const bool isKnownKind = info.aiType >= SceneUnitAI::FixStand && info.aiType <= SceneUnitAI::OneLine;
  if (record->visible && !isKnownKind) Log::Info("<color=red>未加入小地图的{},True</color>", record->objectId);
  monster.ShowOnMap = record->visible && isKnownKind && info.showInMiniMap;
  return FinishObject(record, monster);
}

Node* MakeAirWall(Record<DoorData> record) {
  Node* wall = MakeMarker(record);
  AddBox(*wall, record->Size(), false);
  // A hidden wall gets its collider too, but InitSceneObj has made its node inactive, so it is not
  // announced.
  if (record->visible) {
    EventManager::TriggerEvent(CommonEvent::On_AirWallChange, SceneObjFactory::AirWallOf(*record), true);
  }
  return wall;
}

// A record with isDoor set becomes an air wall without a model; any other becomes a static object
// whose model number is read from prefabName. "1203" gives model 1203. A name that does not parse
// makes a StaticUnit fail with null, while other kinds go on with model 0.
Node* MakeDoor(Record<DoorData> record) {
  if (record->isDoor) return MakeAirWall(record);
  const auto modelId = text::Parse<int>(record->prefabName);
  if (!modelId && record->staticObjType == StaticUnitType::StaticUnit) {
    Log::Error("主线副本数据错误，门数据模型id错误，prefab name：{}", record->prefabName);
    return nullptr;
  }
  auto param = ParamAt<SceneStaticObjParam>(*record);
  param.ModelId = modelId.value_or(0);
  param.staticType = record->staticObjType;
  param.useOffset = record->useDefultOffset;
  param.offsetPos = record->Position();
  param.offsetFarward = record->Forward();
  param.offsetScale = record->Scale();
  SceneStaticObj& object = *GameSceneStaticObjManager::Instance().CreateObj(param);
  AddBox(object.Root(), record->Size(), false);
  return FinishObject(record, object);
}

Node* MakeResource(Record<ResourcesData> record) {
  auto param = ParamAt<ResourceParam>(*record);
  param.ModelId = record->modelId;
  param.ResourceDetailId = record->excelID;
  param.ResourceType = record->resourcesType;
  Resource& resource = *GamePickManager::Instance().CreateObj(param);
  // Set whatever the record's visible says, unlike units and chests.
  resource.ShowOnMap = true;
  return FinishObject(record, resource);
}

Node* MakeChest(Record<BoxData> record) {
  auto param = ParamAt<BoxParam>(*record);
  param.boxData = CopyBoxData(*record);
  // boxState and boxRes are copied out of boxData, so boxData has to be filled first.
  param.boxState = param.boxData.curBoxState;
  param.boxRes = param.boxData.boxRes;
  CopyBox& box = *GameBoxManager::Instance().CreateObj(param);
  box.PlayOpenBox(record->isOpen ? "rest" : "stand");
  box.ShowOnMap = record->visible;
  return FinishObject(record, box);
}

// For params that are built from the whole record. DamageAreaData alone hands its object to the
// SceneObj; for the other kinds gameObj stays empty, so GetData works from the node and the
// record.
template <class Manager, class Param, class Data>
Node* MakeFromRecord(Record<Data> record) {
  GameObj& object = *Manager::Instance().CreateObj(Param(record));
  return &SceneObjFactory::InitSceneObj(record, object.Root(), std::same_as<Data, DamageAreaData> ? &object : nullptr);
}

// The node is made without a parent; MakeCaveEx gives it one when the point belongs to a cave.
Node* MakeSpawnPointEx(Record<SpawnPointExData> record) {
  Node& node = FinishPlain(record, MakeNode(""));
  auto& point = node.Add<SpawnPoint>();
  point.Delay = record->delay;
  point.LoopTime = record->loopTime;
  // A recorded total of 0 or -2 becomes 1, while 3 stays 3.
  point.TotalSpawn = std::max(record->totalSpawn, 1);
  if (record->spawnInfoList) point.SpawnList.resize(record->spawnInfoList->size());  // they name no monster
  return &node;
}

// Treats an absent list as an empty one, so callers can loop without a check. The span looks into
// the caller's list and must not outlive it.
template <class Data>
std::span<const std::shared_ptr<Data>> RecordsOf(const DataList<Data>& list) {
  return list ? std::span<const std::shared_ptr<Data>>(*list) : std::span<const std::shared_ptr<Data>>();
}

// Answers its node and its component, or neither.
std::pair<Node*, MonsterCave*> MakeCaveOf(Record<MonsterCaveData> record, std::string_view templateName) {
  const std::string path = fmt::format("{}{}", AssetPrefixes::IN_BUNDLE_RES_PREFIX, templateName);
  const auto original = AssetManager::Instance().LoadAssetImmediately<Template>(path);
  if (!original) return {};
  // Registered before the search for the MonsterCave, so that the template is let go at scene end
  // even if it turns out to hold none.
  UntilSceneEnds([path] { AssetManager::Instance().UnloadAsset(path); });
  Node& node = FinishPlain(record, Copy(*original, &SceneRootNode()));
  MonsterCave* cave = node.GetBelow<MonsterCave>(true);
  if (!cave) return {};

  cave->triggerName = record->objectId;
  for (const auto& doorRecord : RecordsOf(record->doors_data)) {
    // A null record or a door that could not be made still takes a slot, which keeps mDoors in
    // step with doors_data: if the second of three fails, the third is still at index 2.
    const Handle<Node> door = cave->mDoors.emplace_back(doorRecord ? MakeDoor(doorRecord) : nullptr);
    if (!door) continue;
    // Cave doors start switched off. InitSceneObj has just set them by the record's visible, so
    // this has to come after MakeDoor.
    door->SetActive(false);
    door->SetParent(&node);
  }
  for (const auto& point : RecordsOf(record->spawn_points_data)) {
    // Points go below the cave component's own node, which may lie deeper in the template than the
    // node that takes the doors.
    if (point) MakeMarker(point)->SetParent(&cave->node);
  }
  return {&node, cave};
}

Node* MakeCave(Record<MonsterCaveData> record) {
  // The enumerator's name is part of the asset path, so renaming one means renaming its template.
  return MakeCaveOf(record, fmt::format("MonsterCave_{}", text::NameOf(record->monsterCaveType))).first;
}

Node* MakeCaveEx(Record<MonsterCaveExData> record) {
  const auto [node, cave] = MakeCaveOf(record, "MonsterCave");
  if (!cave) return nullptr;
  for (const auto& point : RecordsOf(record->spawn_ex_points_data)) {
    if (point) MakeSpawnPointEx(point)->SetParent(&cave->node);
  }
  cave->SetFlushConfig(record->waveCount, record->waveCheck);
  cave->monsterFlushMode = record->monsterFlushMode;
  cave->SetMonstersActive(record->monsterAIEnable);
  cave->isFlushOnLoad = record->isFlushOnLoad;
  // Kept last, when the points already hang below the cave and its wave settings are in.
  cave->InitSpawnPoint();
  return node;
}

// MakeMarker comes first because the children are placed relative to the track, and the final
// camera is turned towards the track's position.
Node* MakeCameraTrack(Record<SimpleCameraTrackData> record) {
  const SimpleCameraTrackData& d = *record;
  Node* track = MakeMarker(record);
  const auto child = [track](std::string name, const Vec3& place) -> Node& {
    Node& made = MakeNode(std::move(name), track);
    made.SetLocalPosition(place);
    return made;
  };
  AddBox(*track, {d.sizeX, d.sizeY, d.sizeZ}, true);
  AddBox(child("startPoint", {d.startPosX, d.startPosY, d.startPosZ}), Vec3::one / 2, true);
  AddBox(child("endPoint", {d.endPosX, d.endPosY, d.endPosZ}), Vec3::one / 2, true);
  Node& eye = child("finalCamera", {d.finalCameraPosX, d.finalCameraPosY, d.finalCameraPosZ});
  eye.LookAt(track->Position());
  auto& camera = eye.Add<Camera>();
  camera.SetEnabled(false);
  // Takes out the UI bit and keeps the rest: if UI were layer 5, 1 << 5 = 32 would be cleared from
  // the mask.
  camera.SetMask(camera.Mask() & ~(1 << layers::UI));
  return track;
}

Node* MakeLevelRange(Record<LevelMapRangeData> record) {
  Node* range = MakeMarker(record);
  const auto& setting = record->localPlayer_data;
  auto& players = GamePlayerManager::Instance();
  // A range without player data is a plain marker and leaves the player alone.
  if (!setting) return range;
  // The new host is built from the cached param, so without one this gives null; the marker made
  // above remains until the scene ends.
  if (!players.cachedPlayerParam) {
    Log::Error("error");
    return nullptr;
  }
  // Changed on a copy, so the special model does not stick to the cached param. A specaleModelId
  // of 0 keeps the cached value.
  PlayerParam param = *players.cachedPlayerParam;
  if (setting->specaleModelId) param.spacielId = setting->specaleModelId;
  const Handle<Player> player = players.CreateHost(param);
  if (!setting->useCallon) GameMonsterManager::Instance().isCullOn = false;
  // Listeners run before the player is moved, so they do not yet see the recorded position and
  // direction.
  EventManager::TriggerEvent(CommonEvent::On_MainPlayerCreate);
  player->RaidObjectId = "mainRole";
  player->SetPosition(setting->Position());
  player->SetDirection(setting->Forward());
  player->SetModel(true);
  // While this flag is set, MonsterAIFSM0::PlayerInView answers true at any distance.
  players.RunMapPlayerFightState = false;
  return range;
}

// Wraps a maker that wants its own record class in the signature levelMakers stores. Make is a
// template argument, so every instance is a plain function that fits the table.
template <class Data, auto Make>
Node* IfOfClass(Record<ObjectData> record) {
  const auto own = std::dynamic_pointer_cast<Data>(record);
  return own ? Make(own) : nullptr;
}

template <class Manager, class Param, class Data>
constexpr auto wholeRecord = IfOfClass<Data, MakeFromRecord<Manager, Param, Data>>;

// Searched from the top, and the first entry with the record's type is used. A new SceneObjType
// needs an entry here, or CreateObject answers null for it.
constexpr std::pair<SceneObjType, Node* (*)(Record<ObjectData>)> levelMakers[] = {
    {SceneObjType::Unit, IfOfClass<UnitData, MakeUnit>},
    {SceneObjType::Door, IfOfClass<DoorData, MakeDoor>},
    {SceneObjType::Resources, IfOfClass<ResourcesData, MakeResource>},
    {SceneObjType::Box, IfOfClass<BoxData, MakeChest>},
    {SceneObjType::Area, wholeRecord<GameSceneAreaManager, SceneAreaParam, AreaData>},
    {SceneObjType::Camera, IfOfClass<CameraData, MakeMarker>},
    {SceneObjType::PathNode, wholeRecord<GamePathNodeManager, PathNodeParam, PathNodeData>},
    {SceneObjType::SpawnPoint, IfOfClass<SpawnPointData, MakeMarker>},
    {SceneObjType::MonsterCave, IfOfClass<MonsterCaveData, MakeCave>},
    {SceneObjType::MonsterCaveEx, IfOfClass<MonsterCaveExData, MakeCaveEx>},
    {SceneObjType::SpawnPointEx, IfOfClass<SpawnPointExData, MakeSpawnPointEx>},
    {SceneObjType::SimpleCameraTrack, IfOfClass<SimpleCameraTrackData, MakeCameraTrack>},
    {SceneObjType::LevelMapRange, IfOfClass<LevelMapRangeData, MakeLevelRange>},
    {SceneObjType::DamageArea, wholeRecord<GameDamageAreaManager, SceneDamageAreaParam, DamageAreaData>},
    {SceneObjType::DamageAreaSpawn,
     wholeRecord<GameDamageAreaSpawnManager, SceneDamageAreaSpawnParam, DamageAreaSpawnData>},
    {SceneObjType::ScanningUnit, wholeRecord<GameScanningUnitManager, ScanningUnitObjParam, ScanningUnitData>},
};
}

Node* SceneObjFactory::CreateObject(const std::shared_ptr<ObjectData>& record) {
  for (const auto& [type, make] : levelMakers) {
    if (record && record->objectType == type) return make(record);
  }
  return nullptr;
}

// Needs a record and a node that exist. The SceneObj is filled before Start0 because that call
// registers the id and applies the visible flag at once.
Node& SceneObjFactory::InitSceneObj(const std::shared_ptr<ObjectData>& record, Node& node, GameObj* sceneObject) {
  // With useObjectY the height comes from the node: a record with posY 0 and a node standing at
  // 3.5 gives 3.5.
  node.SetLocalPosition({record->posX, record->useObjectY ? node.Position().y : record->posY, record->posZ});
  // A zero vector has no direction, so the node then keeps the way it faces.
  if (record->Forward() != Vec3::zero) node.SetForward(record->Forward());
  node.SetName(record->objectId);
  auto& marked = node.Add<SceneObj>();
  marked.m_object_type = record->objectType;
  marked.m_object_id = record->objectId;
  marked.orignalData = record;
  marked.gameObj = sceneObject;
  marked.m_visible = record->visible;
  marked.Start0();
  return node;
}

Node& SceneObjFactory::SceneRoot() { return SceneRootNode(); }

// The corners run round the wall in the order SetOutline writes them, so neighbours in the list
// share an edge.
std::shared_ptr<RectShape> SceneObjFactory::AirWallOf(const DoorData& door) {
  return std::make_shared<RectShape>(door.objectId, Vec3{door.x1, door.y1, door.z1}, Vec3{door.x2, door.y2, door.z2},
                                     Vec3{door.x3, door.y3, door.z3}, Vec3{door.x4, door.y4, door.z4});
}
