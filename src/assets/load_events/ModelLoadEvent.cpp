/*
 * Turns a model id and an animation set into two paths, loads both assets and spawns models with
 * their controller attached. Resources stores the paths when loading starts, and SpawnModel uses
 * them only after it has succeeded.
 */
#include "assets/load_events/ModelLoadEvent.h"

#include "assets/AssetLoadHelper.h"
#include "engine/animation/Animator.h"
#include "tables/TableSailorModel.h"

std::vector<BundleLoadEvent::Resource> ModelLoadEvent::Resources() {
  const auto* row = tableSailorModelDao.GetById(GetModelId());
  if (!row) return {};
  // A ModelRes of fox gives the prefix followed by fox/fox_, to which each path adds its own
  // ending.
  const auto start = fmt::format("{}{}/{}_", AssetLoadHelper::modelPrefix, row->ModelRes, row->ModelRes);
  modelPath = start + "model";
  modelAniPath = start + (row->IsMain > 0 ? GetAnimType() : "anim");  // only main models have several sets
  return {{modelPath, AssetType::Template}, {modelAniPath, AssetType::Controller}};
}

Node* ModelLoadEvent::SpawnModel() const {
  auto& helper = AssetLoadHelper::Instance();
  Node* model = IsLoadComplete() ? helper.SpawnBundleObject(modelPath) : nullptr;
  Animator* animator = model ? model->Get<Animator>() : nullptr;
  if (animator) animator->SetController(helper.SpawnBundleObject<Controller>(modelAniPath));
  return model;
}

void ModelLoadEvent::UnSpawnModel(Node* model) {
  Animator* animator = model ? model->Get<Animator>() : nullptr;
  // Detached first, so the model does not return to the pool with a controller from its last use.
  if (animator) animator->SetController(nullptr);
  AssetLoadHelper::Instance().UnspawnBundleObject(model);
}
