/*
 * Each marker type holds the settings of one kind of record, loads them with Init and returns them
 * with GetObjectData as a new record. Setting fields are given their owner and their own name as
 * text, so a renamed field has two places to change; some also have a starting value. Links to
 * other nodes are plain vectors of handles. The Ex cave extends the plain one and adds its own
 * settings and points to the export.
 */
#pragma once
#include "scene/level/BaseObj.h"
#include "scene/objects/Resource.h"

// What designers put on nodes to place a level's monsters, chests and things.

class UnitObj : public BaseObj {
 public:
  Setting<bool> objVisible{this, "objVisible"};
  // These replace the names in unitExtrInfo.pathNode at export, so a route is changed here and not
  // there.
  std::vector<Handle<Node>> pathNode;
  MonsterAIInfo unitExtrInfo;

  void Init(bool visible, const MonsterAIInfo& info);
  std::shared_ptr<ObjectData> GetObjectData() const override;
};

class BoxObj : public BaseObj {
 public:
  Setting<int> boxServerId{this, "boxServerId"}, boxModelId{this, "boxModelId", 15};
  Setting<bool> isOpen{this, "isOpen"}, objVisible{this, "objVisible"};

  void Init(const BoxData& record);
  std::shared_ptr<ObjectData> GetObjectData() const override;
};

class StaticObj : public BaseObj {
 public:
  // When isDoor is off, SceneObjFactory reads this as a model number, so a StaticUnit needs digits
  // here, such as "1203".
  Setting<std::string> prefabName{this, "prefabName"};
  Setting<StaticUnitType> staticUnitType{this, "staticUnitType"};
  Setting<bool> isDoor{this, "isDoor"}, objVisible{this, "objVisible"}, useDefultOffset{this, "useDefultOffset"};

  void Init(const std::string& name, bool visible, const DoorData& record);
  std::shared_ptr<ObjectData> GetObjectData() const override;
};

class ResourcesObj : public BaseObj {
 public:
  // serverId is the record's excelID under another name.
  Setting<int> serverId{this, "serverId"}, modelId{this, "modelId"};
  Setting<ResourceTypeDef> resourcesType{this, "resourcesType"};
  Setting<bool> objVisible{this, "objVisible"};

  void Init(const ResourcesData& record);
  std::shared_ptr<ObjectData> GetObjectData() const override;
};

class SpawnPointObj : public BaseObj {
 public:
  Setting<int> diffLevel{this, "diffLevel"}, poolIndex{this, "poolIndex"}, cellId{this, "cellId"};
  Setting<std::string> startAction{this, "startAction"};
  std::vector<Handle<Node>> pathNode;
  MonsterAIInfo unitExtrInfo;

  void Init(const SpawnPointData& record);
  std::shared_ptr<ObjectData> GetObjectData() const override;
};

class SpawnPointExObj : public BaseObj {
 public:
  Setting<float> delay{this, "delay"}, loopTime{this, "loopTime", 1.f};
  // The starting total of 1 is also the least that SceneObjFactory accepts.
  Setting<int> totalSpawn{this, "totalSpawn", 1}, cellId{this, "cellId"};
  // Absent and empty differ: the factory sizes a point's SpawnList by this list's length and
  // leaves it alone when there is no list.
  std::optional<std::vector<SpawnPointExData::SpawnInfo>> spawnInfoList;

  void Init(const SpawnPointExData& record);
  std::shared_ptr<ObjectData> GetObjectData() const override;
};

// Exporting a cave switches its doors and points off, so that they are not exported a second time by themselves.
class MonsterCaveObj : public BaseObj {
 public:
  Setting<ECellType> monsterCaveType{this, "monsterCaveType"};
  Setting<int> waveCount{this, "waveCount"}, waveCheck{this, "waveCheck"};
  std::vector<Handle<StaticObj>> doors;
  std::vector<Handle<SpawnPointObj>> spawnPoints;

  void Init(const MonsterCaveData& record);
  std::shared_ptr<ObjectData> GetObjectData() const override;

 protected:
  // The part of the export that both cave classes share; doors and spawnPoints that are gone are
  // skipped.
  void ExportTo(MonsterCaveData& record) const;
};

class MonsterCaveExObj : public MonsterCaveObj {
 public:
  Setting<EMonsterFlushMode> monsterFlushMode{this, "monsterFlushMode", EMonsterFlushMode::FlushOneByOne};
  Setting<bool> isFlushOnLoad{this, "isFlushOnLoad", true}, monsterAIEnable{this, "monsterAIEnable"};
  // Not filled by Init, and exported apart from spawnPoints, into spawn_ex_points_data.
  std::vector<Handle<SpawnPointExObj>> spawnExPoints;

  void Init(const MonsterCaveExData& record);
  std::shared_ptr<ObjectData> GetObjectData() const override;
};
