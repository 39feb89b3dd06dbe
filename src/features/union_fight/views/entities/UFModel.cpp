/*
 * Requests a model and its animations together, puts the model into the scene on demand, and gives
 * it back to the pool when destroyed.
 */
#include "features/union_fight/views/entities/UFModel.h"

#include "assets/AssetManager.h"
#include "assets/pools/GameObjectPoolManager.h"
#include "common/Nodes.h"
#include "engine/animation/Animator.h"
#include "render/water/PlanarReflection.h"

UFModel::UFModel(const std::string& start) : motionsPath(start + "_anim") {
  model.Request(start + "_model");
  motions.Request(motionsPath);
}

UFModel::~UFModel() {
  // Kit and animator are reached through the root, so they are cleaned up before the node goes
  // back to the pool, where it may be reused.
  if (auto* kit = Kit()) kit->UnInitialize();
  if (auto* animator = Motions()) animator->SetController(nullptr);
  if (root) GameObjectPoolManager::Instance().Unspawn(root);
  model.Release();
}

Node* UFModel::Create(Node& parent, int modelId) {
  root = model.Spawn();
  if (!root) return nullptr;
  CommonMethod::AttachToTransform(*root, &parent);
  root->SetLayerBelow(parent.Layer());
  auto& kit = ModelRenderKit::Of(*root, modelId);
  if (auto* animator = Motions()) {
    animator->SetController(AssetManager::Instance().GetAsset<Controller>(motionsPath));
  }
  kit.Initialize();
  kit.OnSceneModelLoaded();
  root->GetOrAdd<ReflectionObject>();
  return root;
}
