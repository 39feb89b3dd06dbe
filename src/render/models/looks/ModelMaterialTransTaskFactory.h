#pragma once
#include "render/models/looks/ModelMaterialTrans.h"

// Makes tasks of transitions that are loaded already. A name whose template is not gives no task.
struct ModelMaterialTransTaskFactory {
  using Names = std::span<const std::string_view>;
  struct Pair {
    ModelTasks transIn, transOut;
  };

  static std::string PathOf(std::string_view name);
  static ModelMaterialTrans::Data GetTransData(std::string_view name);

  static ModelTasks CreateModelMaterialTransTaskQueue(ModelMaterialKit& kit, Names materialTransInfos);
  static ModelTask CreateModelMaterialTransTask(ModelMaterialKit& kit, std::string_view materialInfo, float duration);
  static Pair CreateModelMaterialTransTask(ModelMaterialKit& kit, Names materialTransInfo);  // for a buff
};
