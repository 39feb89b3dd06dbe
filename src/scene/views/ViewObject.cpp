/*
 * Pairs one copy of a model with the assets it was made from. The constructor notes in `held`
 * which paths it has to give back, and the destructor unloads them.
 */
#include "scene/views/ViewObject.h"

#include "assets/AssetManager.h"
#include "engine/animation/Animator.h"
#include "engine/templates/Template.h"
#include "scene/objects/GameObj.h"

template <class T>
auto ViewObject::Hold(const std::string& path) {
  auto loaded = assets->LoadAssetImmediately<T>(path);
  if (assets->WillLoadAsset(path)) held.push_back(path);
  return loaded;
}

ViewObject::ViewObject(std::string model, std::string controller)
    : modelPath(std::move(model)), controllerPath(std::move(controller)), assets(AssetManager::Instance()) {
  const auto original = Hold<Template>(modelPath);
  if (!original) return;
  node = Copy(*original, &SceneRootNode());
  node->SetLayerBelow(layers::SceneActor);
  Animator* animator = node->Get<Animator>();
  // A model without an Animator does not load its controller at all.
  if (const auto animations = animator ? Hold<Controller>(controllerPath) : nullptr)
    animator->SetController(animations);
}

void ViewObject::Init(const LogicObject& logicObj) {
  // Only the node is replaced; the held assets stay until destruction.
  DestroyNow(node);
  node = MakeNode(logicObj.objName);
  node->SetPosition(logicObj.position);
  node->SetForward(logicObj.direction);
}

ViewObject::~ViewObject() {
  // The copy goes before the resources that it uses are unloaded.
  DestroyNow(node);
  for (const std::string& path : held) {
    // The manager may be gone by now, and a default-made object never had one.
    if (assets && assets->WillLoadAsset(path)) assets->UnloadAsset(path);
  }
}
