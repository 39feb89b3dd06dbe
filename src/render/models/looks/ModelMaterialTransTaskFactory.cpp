/*
 * Looks up a transition template by name and wraps its MaterialTransData in tasks: one per name
 * for an animation, one with a given length, or an adding and a removing task for each name. A
 * name without data yields no task, or null where a single one is asked for.
 */
#include "render/models/looks/ModelMaterialTransTaskFactory.h"

#include "assets/AssetManager.h"
#include "assets/AssetPrefixes.h"
#include "engine/templates/Template.h"

using Factory = ModelMaterialTransTaskFactory;

std::string Factory::PathOf(std::string_view name) { return AssetPrefixes::materialTransPrefix + std::string(name); }

ModelMaterialTrans::Data Factory::GetTransData(std::string_view name) {
  const auto loaded = name.empty() ? nullptr : AssetManager::Instance().GetAsset<Template>(PathOf(name));
  const auto* data = loaded ? loaded->Root().Get<MaterialTransData>() : nullptr;
  // Shares ownership of the template while pointing at the component inside it, so a task that
  // holds the data keeps the template alive.
  return data ? ModelMaterialTrans::Data(loaded, data) : nullptr;
}

ModelTasks Factory::CreateModelMaterialTransTaskQueue(ModelMaterialKit& kit, Names materialTransInfos) {
  ModelTasks tasks;
  for (const auto name : materialTransInfos) {
    if (const auto data = GetTransData(name)) tasks.push_back(std::make_shared<ModelMaterialActionTrans>(kit, data));
  }
  return tasks;
}

ModelTask Factory::CreateModelMaterialTransTask(ModelMaterialKit& kit, std::string_view materialInfo, float duration) {
  const auto data = GetTransData(materialInfo);
  return data ? std::make_shared<ModelMaterialOnceDurationTrans>(kit, data, duration) : nullptr;
}

Factory::Pair Factory::CreateModelMaterialTransTask(ModelMaterialKit& kit, Names materialTransInfo) {
  using enum ModelMaterialOnceTrans::TransTaskEnum;
  Pair pair;
  for (const auto name : materialTransInfo) {
    const auto data = GetTransData(name);
    if (!data) continue;
    // Both lists grow together, so entries at the same place belong to the same data even when a
    // name was skipped.
    pair.transIn.push_back(std::make_shared<ModelMaterialOnceTrans>(kit, data, Add));
    pair.transOut.push_back(std::make_shared<ModelMaterialOnceTrans>(kit, data, Remove));
  }
  return pair;
}
