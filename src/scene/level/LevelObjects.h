#pragma once
#include "base/Log.h"
#include "scene/level/ObjectData.h"
#include "scene/objects/GameObjManager.h"
#include "scene/scanning/ScanningUnit.h"

// The objects of a level that are made from a whole record, and have no model of their own.

template <class Data, SceneObjectType Type>
struct RecordParam : GameObjParamOf<Type> {
  explicit RecordParam(std::shared_ptr<Data> given) : record(std::move(given)) {
    this->Guid = GameObjParam::GenerateGUID();
    this->objectName = record->objectId;
    this->Position = record->Position();
    this->Direction = record->Forward();
  }
  std::shared_ptr<Data> record;
};

template <class RecordParam>
class RecordObj : public GameObj {
 public:
  using Param = RecordParam;
  void Init(const Param& param) {
    GameObj::Init(param);
    RaidObjectId = param.objectName;
    record = param.record;
    OnInit();
  }

  decltype(Param::record) record;

 private:
  virtual void OnInit() {}
};

struct SceneAreaParam : RecordParam<AreaData, SceneObjectType::SceneStaticObj> {
  using RecordParam::RecordParam;
  bool needShowtips = false;
};
using PathNodeParam = RecordParam<PathNodeData, SceneObjectType::SceneStaticObj>;
using SceneDamageAreaParam = RecordParam<DamageAreaData, SceneObjectType::DamageArea>;
using SceneDamageAreaSpawnParam = RecordParam<DamageAreaSpawnData, SceneObjectType::DamageAreaSpawn>;
using ScanningUnitObjParam = RecordParam<ScanningUnitData, SceneObjectType::ScanningUnit>;

class LevelPathNode : public RecordObj<PathNodeParam> {};

class LevelArea : public RecordObj<SceneAreaParam> {
  void OnInit() override { NOT_BUILT("telling of those who enter and leave an area"); }
};

class SceneDamageArea : public RecordObj<SceneDamageAreaParam> {
  void OnInit() override { NOT_BUILT("the warning and the buff of a damage area"); }
};

class SceneDamageAreaSpawn : public RecordObj<SceneDamageAreaSpawnParam> {
  void OnInit() override { NOT_BUILT("bringing forth damage areas"); }
};

class SceneScanningUnit : public RecordObj<ScanningUnitObjParam> {
  void OnInit() override { ScanningUnit::StartOn(Root(), *record); }
};

class GamePathNodeManager : public GameObjManagerOf<GamePathNodeManager, LevelPathNode> {};
class GameSceneAreaManager : public GameObjManagerOf<GameSceneAreaManager, LevelArea> {};
class GameDamageAreaManager : public GameObjManagerOf<GameDamageAreaManager, SceneDamageArea> {};
class GameDamageAreaSpawnManager : public GameObjManagerOf<GameDamageAreaSpawnManager, SceneDamageAreaSpawn> {};
class GameScanningUnitManager : public GameObjManagerOf<GameScanningUnitManager, SceneScanningUnit> {};
