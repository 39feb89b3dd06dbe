#pragma once
#include "scene/areas/TriggerMsg.h"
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

// Tells the stories who comes and goes, while it is shown.
class LevelArea : public RecordObj<SceneAreaParam> {
  void Update(float seconds) override;
  void Watch(GameObj& unit);

  std::map<int64_t, TriggerWatch> visitors;
};

// Warns, and then keeps its buff on the player who stands in it; always, or on and off.
class SceneDamageArea : public RecordObj<SceneDamageAreaParam> {
  void Update(float seconds) override;
  void Release() override { SetHurting(false); }
  void ShowEffect(int sceneEffectId);
  void FillWarning();
  void SetHurting(bool hurts);

  float age = 0;
  int shownEffectId = 0;
  int64_t effect = 0;
  bool isHurting = false;
};

// Scatters damage areas round itself, again and again.
class SceneDamageAreaSpawn : public RecordObj<SceneDamageAreaSpawnParam> {
  void Update(float seconds) override;

  float untilNext = 0;
};

class SceneScanningUnit : public RecordObj<ScanningUnitObjParam> {
  void OnInit() override { ScanningUnit::StartOn(Root(), *record); }
};

class GamePathNodeManager : public GameObjManagerOf<GamePathNodeManager, LevelPathNode> {};
class GameSceneAreaManager : public GameObjManagerOf<GameSceneAreaManager, LevelArea> {};
class GameDamageAreaManager : public GameObjManagerOf<GameDamageAreaManager, SceneDamageArea> {};
class GameDamageAreaSpawnManager : public GameObjManagerOf<GameDamageAreaSpawnManager, SceneDamageAreaSpawn> {};
class GameScanningUnitManager : public GameObjManagerOf<GameScanningUnitManager, SceneScanningUnit> {};
