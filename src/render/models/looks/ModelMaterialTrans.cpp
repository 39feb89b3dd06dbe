/*
 * Tasks that put a material on a model, move its values along curves and take it off. Push and
 * Pull do the stack work through the kit, while Tick keeps the time. The action kinds do both in
 * one task; the once kind leaves each half to a separate task.
 */
#include "render/models/looks/ModelMaterialTrans.h"

#include "base/Clock.h"
#include "battle/BattleFactory.h"
#include "common/Nodes.h"

// The length is read from transData because data has been moved from, which needs transData to be
// declared ahead of duration.
ModelMaterialTrans::ModelMaterialTrans(ModelMaterialKit& kit, Data data)
    : materialKit(kit), transData(std::move(data)), duration(transData->GetDuration()) {}

ModelMaterialKit::Shared ModelMaterialTrans::CommonMaterial() const {
  return transData->isCommonMaterial ? BattleFactory::GetCommonMaterial(*transData->materialName) : nullptr;
}

void ModelMaterialTrans::Push() {
  if (!materialKit) return;
  if (transData->isCommonMaterial) return materialKit->SwitchCommonMaterial(cacheCommonMaterial = CommonMaterial());
  materialKit->SwitchModelMaterial(transData->targetMeshRenderNames, *transData->materialName);
}

void ModelMaterialTrans::Pull() {
  if (!materialKit) return;
  if (transData->isCommonMaterial) return materialKit->RemoveCommonMaterial(cacheCommonMaterial);
  materialKit->RemoveModelMaterial(transData->targetMeshRenderNames, *transData->materialName);
}

void ModelMaterialActionTrans::Start() {
  passTime = 0;
  isTransed = isComplete = false;
}

void ModelMaterialActionTrans::Tick() {
  if (isComplete || !materialKit) return;
  passTime += TheClock().delta;
  if (!isTransed) {
    if (passTime >= transData->delayTime) Do();
  } else if (passTime > Duration()) {
    End();
  } else {
    CalcMaterialArgs(passTime);
  }
}

void ModelMaterialActionTrans::Do() {
  Push();
  isTransed = true;
  // The curves count from 0 again: with a delay of 0.5 the material appears at about 0.5 seconds,
  // and its curves begin there.
  passTime = 0;
}

void ModelMaterialActionTrans::End() {
  isComplete = true;
  Pull();
}

void ModelMaterialActionTrans::CalcMaterialArgs(float time) {
  transData->Apply(materialKit->modelRenderKit, time, time);
}

void ModelMaterialOnceDurationTrans::CalcMaterialArgs(float time) {
  // Here duration is that of the longest curve, not the given one: with a longest curve of 0.5,
  // numbers at 1.2 are read at 0.2. Colors get the whole time, as each channel wraps by itself.
  transData->Apply(materialKit->modelRenderKit, CommonMethod::GetFloatMod(time, duration), time);
}

void ModelMaterialOnceTrans::Start() {
  if (taskType == TransTaskEnum::Add) Push();
  isTransed = true;
  passTime = 0;
}

void ModelMaterialOnceTrans::Tick() {
  if (!isTransed || isComplete || !materialKit) return;
  passTime += TheClock().delta;
  if (passTime >= Duration()) {
    End();
  } else {
    transData->Apply(materialKit->modelRenderKit, passTime, passTime);
  }
}

void ModelMaterialOnceTrans::End() {
  isComplete = true;
  if (taskType != TransTaskEnum::Remove) return;
  // Another task pushed the material and holds it in its own cache, so it is looked up again for
  // Pull.
  cacheCommonMaterial = CommonMaterial();
  Pull();
}
