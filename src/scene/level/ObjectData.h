/*
 * Describes what stands in a level as plain data, apart from the nodes made from it. Each record
 * derives from ObjectData, whose objectType tells its kind and whose objectId lets stories and
 * other records refer to it. Records are shared by pointer: the level's list, the spawn queue and
 * the living objects may hold the same one, so whoever needs different values must copy it first.
 * Caves, map ranges and area spawners carry further records inside them.
 */
#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "base/maths/Vectors.h"

// The records of a level's configuration: one for each thing that stands in it.

enum class SceneObjType {
  Unit,
  Door,
  Resources,
  Box,
  Area,
  Camera,
  PathNode,
  SpawnPoint,
  MonsterCave,
  MonsterCaveEx,
  SpawnPointEx,
  SimpleCameraTrack,
  LevelMapRange,
  LevelPlayerSettingData,
  DamageArea,
  DamageAreaSpawn,
  ScanningUnit,
};
enum class StaticUnitType { StaticUnit, ClickArea, SceneEffectAchor };
enum class SceneUnitAI { FixStand, AutoCruiser, CruiserAndLoop, OneLine };
enum class ECellType { None, Normal, Genius, Boss, Extra };
enum class EMonsterFlushMode { None, FlushOneByOne, FlushWaveByWave, FlushByTime };
// Decides which measures count: a circle uses Radius, a rectangle size_x and size_z.
enum class DamageAreaType { CircleDamageArea, Rectangular };

// A node's pose, with Euler angles.
struct StoredTransform {
  Vec3 worldPos, rot, scale = Vec3::one;
};

struct ObjectData {
  explicit ObjectData(SceneObjType type) : objectType(type) {}
  // Makes the records polymorphic, which the dynamic_cast to UnitData relies on.
  virtual ~ObjectData() = default;

  SceneObjType objectType;
  // May be empty; such an object cannot be registered or found by id.
  std::string objectId;
  bool visible = false;
  // Kept as single floats; Position, Forward and Scale put them together.
  float posX = 0, posY = 0, posZ = 0;
  float rotX = 0, rotY = 0, rotZ = 0;  // where it faces; Euler angles for caves, spawn points and camera tracks
  float scaleX = 1, scaleY = 1, scaleZ = 1;
  bool useObjectY = true;  // its node keeps the height that it has

  void Init(std::string id, bool isVisible);
  void SetPosition(const Vec3& position);
  void SetRotation(const Vec3& rotation, const Vec3& scale);
  Vec3 Position() const { return {posX, posY, posZ}; }
  // Hands out the rot fields unchanged, so it is a direction only for records that store one
  // there.
  Vec3 Forward() const { return {rotX, rotY, rotZ}; }
  Vec3 Scale() const { return {scaleX, scaleY, scaleZ}; }
};

// Fixes the kind and the first visibility of a record at compile time; a type derived further has
// to set objectType again.
template <SceneObjType Type, bool Visible = false>
struct ObjectDataOf : ObjectData {
  ObjectDataOf() : ObjectData(Type) { visible = Visible; }
};

// How a level's monster behaves, but for its path.
struct MonsterAISettings {
  bool showInMiniMap = false, showBossEffect = false, isNpc = false, aiEnable = false;
  int monsterGroup = 0, modelId = 0;
  SceneUnitAI aiType = SceneUnitAI::FixStand;
  float wanderRadius = 0, pursueRadius = 0, wanderSpeed = 0, pursueSpeed = 0, rotateSpeed = 0, restTime = 0;
  int lastPathIndex = -1, currentPathIndex = 0;
  std::string defultAni;
  bool EnableClickDialog = false;
  int ClickDialogId = -1, stopDistance = 1;
};

struct MonsterAIInfo : MonsterAISettings {
  bool defultUseOffset = false;
  // Resolved to positions when MonsterAIData0 is made; ids without a node drop out there.
  std::vector<std::string> pathNode;  // object ids
};

struct UnitData : ObjectDataOf<SceneObjType::Unit> {
  // Its monsterGroup ties units together: when that group is defeated, their records are removed
  // from the level.
  MonsterAIInfo unitExtrInfo;
};

// An air wall, or else a thing that only stands there.
struct DoorData : ObjectDataOf<SceneObjType::Door> {
  std::string prefabName;  // a model id
  bool isDoor = true, useDefultOffset = false;
  StaticUnitType staticObjType = StaticUnitType::StaticUnit;
  float x1 = 0, y1 = 0, z1 = 0, x2 = 0, y2 = 0, z2 = 0, x3 = 0, y3 = 0, z3 = 0, x4 = 0, y4 = 0, z4 = 0;
  float sizeX = 0, sizey = 0, sizez = 0;

  // Gathers the three sizes, whose names differ in case.
  Vec3 Size() const { return {sizeX, sizey, sizez}; }
};

struct ResourcesData : ObjectDataOf<SceneObjType::Resources> {
  int excelID = 0, modelId = 0, resourcesType = 0;
};

struct BoxData : ObjectDataOf<SceneObjType::Box> {
  int serverId = 0, modelId = 15;
  bool isOpen = false;
};

struct AreaData : ObjectDataOf<SceneObjType::Area> {
  float sizeX = 0, sizeY = 0, sizeZ = 0, radius = 0;
  // Chooses between radius and the rectangle of sizeX and sizeZ; the test for visitors leaves
  // sizeY aside.
  bool isCircle = false;

  void SetAreaSize(const Vec3& size, float circleRadius, bool circle);
};

struct CameraData : ObjectDataOf<SceneObjType::Camera, true> {};
struct PathNodeData : ObjectDataOf<SceneObjType::PathNode> {};

struct SpawnPointData : ObjectDataOf<SceneObjType::SpawnPoint> {
  int diffLevel = 0, poolIndex = 0, cellId = 0;
  std::string startAction;
  MonsterAIInfo unitExtrInfo;
};

struct SpawnPointExData : ObjectDataOf<SceneObjType::SpawnPointEx> {
  struct SpawnInfo {
    int aiStatus = 0, diffLevel = 0, poolIndex = 0, ratio = 0;
    std::string startAction;
  };
  float delay = 0, loopTime = 1;
  int totalSpawn = 1, cellId = 0;
  // No value and an empty list are different things here, as with DataList.
  std::optional<std::vector<SpawnInfo>> spawnInfoList;
};

template <class Data>
using DataList = std::optional<std::vector<std::shared_ptr<Data>>>;  // an empty list differs from none

struct MonsterCaveData : ObjectDataOf<SceneObjType::MonsterCave> {
  ECellType monsterCaveType = ECellType::None;
  int waveCount = 0, waveCheck = 0;
  DataList<DoorData> doors_data;
  DataList<SpawnPointData> spawn_points_data;
};

struct MonsterCaveExData : MonsterCaveData {
  // The base has already set MonsterCave, so the kind is corrected here. A cast to MonsterCaveData
  // still accepts this record.
  MonsterCaveExData() { objectType = SceneObjType::MonsterCaveEx; }

  EMonsterFlushMode monsterFlushMode = EMonsterFlushMode::FlushOneByOne;
  bool isFlushOnLoad = true, monsterAIEnable = false;
  DataList<SpawnPointExData> spawn_ex_points_data;
};

struct SimpleCameraTrackData : ObjectDataOf<SceneObjType::SimpleCameraTrack, true> {
  float sizeX = 0, sizeY = 0, sizeZ = 0;
  float startPosX = 0, startPosY = 0, startPosZ = 0, endPosX = 0, endPosY = 0, endPosZ = 0;
  float finalCameraPosX = 0, finalCameraPosY = 0, finalCameraPosZ = 0;
  int triggerType = 0;

  void SetAreaSize(const Vec3& size);
};

// Passes a cast to UnitData, yet its objectType is not Unit, so code that sorts by kind and code
// that casts treat it differently.
struct LevelPlayerSettingData : UnitData {
  LevelPlayerSettingData() { objectType = SceneObjType::LevelPlayerSettingData; }

  int specaleModelId = 0;
  bool useCallon = true;  // whether far monsters are hidden
};

struct LevelMapRangeData : ObjectDataOf<SceneObjType::LevelMapRange> {
  // A record within a record, and null until one is set.
  std::shared_ptr<LevelPlayerSettingData> localPlayer_data;
};

// One area's shape, timing and effects. Its age drives everything: first the warning, then the
// buff, steady or in rounds.
struct DamageAreaData : ObjectDataOf<SceneObjType::DamageArea> {
  DamageAreaType areaType = DamageAreaType::Rectangular;
  float size_x = 1, size_y = 1, size_z = 1, Radius = 1;
  // In seconds. A lifeSpan of 0 never ends, and one above 0 includes the warning: 5 with a warning
  // of 2 leaves 3 for the damage. Rounds need both a time on and an interval above 0; otherwise
  // the area stays on after its warning.
  float lifeSpan = 0, warningFrameTime = 0, areaDamageEnableTime = 0, areaDamageEnableInteral = 0;
  // The warning effect shows before the damage and the frequency effect while it is on; in the
  // pauses the id is 0.
  int buffId = 0, SimpleModelId = 0, warningFrameEffectId = 0, FrequencyEffectId = 0;
  bool isLocalEffect = false, DisplayFrequency = false;
  StoredTransform WarningEffectRoot, FrequencyEffectRoot;
};

struct DamageAreaSpawnData : ObjectDataOf<SceneObjType::DamageAreaSpawn> {
  // The template for each spawned area. It is copied and never placed itself; without it the
  // spawner does nothing.
  std::shared_ptr<DamageAreaData> damageModel;
  // Areas land within circleRange of the spawner. An intervalTime of 0 means one burst, and above
  // 0 it is also the life span of areas that have none.
  float size_x = 0, size_y = 0, size_z = 0, circleRange = 0, intervalTime = 0;
  float startRectValue = 0.2f, EndRectValue = 0.5f;
  // Areas per burst; the spawner stops at 64, so 100 gives 64.
  int spawnCount = 0;
};

struct ScanningUnitData : ObjectDataOf<SceneObjType::ScanningUnit> {
  int ScanningType = 0;
  float scanningInterval = 0, scanningSpeed = 0;
  StoredTransform Root, EffectRoot, BoxRoot, EffectPianRoot;
  Vec3 startForward, endForward;  // Euler angles
  std::string EffectPath, EffectPianPath;
};
