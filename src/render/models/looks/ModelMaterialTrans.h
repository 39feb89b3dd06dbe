#pragma once
#include "render/models/looks/MaterialTransData.h"
#include "render/models/looks/ModelMaterialKit.h"

// What the tasks that play a `MaterialTransData` share. One whose model is gone does nothing.
class ModelMaterialTrans : public _IModelTask {
 public:
  using Data = std::shared_ptr<const MaterialTransData>;  // keeps its template

  bool IsComplete() const override { return isComplete; }
  virtual float Duration() const { return duration; }

 protected:
  ModelMaterialTrans(ModelMaterialKit& kit, Data data);
  void Push();
  void Pull();
  ModelMaterialKit::Shared CommonMaterial() const;

  const Handle<ModelMaterialKit> materialKit;
  const Data transData;
  const float duration;
  ModelMaterialKit::Shared cacheCommonMaterial;
  bool isTransed = false, isComplete = false;
  float passTime = 0;
};

// Of an animation: waits, shows the material while its curves run, and takes it off.
class ModelMaterialActionTrans : public ModelMaterialTrans {
 public:
  ModelMaterialActionTrans(ModelMaterialKit& kit, Data data) : ModelMaterialTrans(kit, std::move(data)) {}

  void Start() override;
  void Tick() override;
  void End() override;

 protected:
  virtual void CalcMaterialArgs(float time);

 private:
  void Do();
};

// Of a hit or a ship: the same for a given time, through which the curves repeat.
class ModelMaterialOnceDurationTrans : public ModelMaterialActionTrans {
 public:
  ModelMaterialOnceDurationTrans(ModelMaterialKit& kit, Data data, float duration)
      : ModelMaterialActionTrans(kit, std::move(data)), givenDuration(duration) {}

  float Duration() const override { return givenDuration; }

 private:
  void CalcMaterialArgs(float time) override;

  const float givenDuration;
};

// Of a buff, in pairs: one puts the material on and plays the curves, the other plays them again and takes it off.
class ModelMaterialOnceTrans : public ModelMaterialTrans {
 public:
  enum class TransTaskEnum { Add, Remove };
  ModelMaterialOnceTrans(ModelMaterialKit& kit, Data data, TransTaskEnum taskType)
      : ModelMaterialTrans(kit, std::move(data)), taskType(taskType) {}

  void Start() override;
  void Tick() override;
  void End() override;

 private:
  const TransTaskEnum taskType;
};
