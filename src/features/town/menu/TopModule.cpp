/*
 * Loads a template at once, copies it under the PageManager node and from then on only shows,
 * hides or destroys that copy; without a copy these calls do nothing, and no template is unloaded.
 */
#include "features/town/menu/TopModule.h"

#include "assets/AssetManager.h"
#include "engine/templates/Template.h"

void TownModule::Initialize() {
  Node* parent = Find("PageManager");
  const auto source = parent ? AssetManager::Instance().LoadAssetImmediately<Template>(path) : nullptr;
  if (!source) return;
  instance = Copy(*source, parent);
  Show();
}

void TownModule::Uninitialize() {
  if (!instance) return;
  Destroy(std::exchange(instance, nullptr));
  AssetManager::Instance().UnloadAsset(path);
}

void TownModule::Show() {
  if (instance) instance->SetActive(true);
}

void TownModule::Hide() {
  if (instance) instance->SetActive(false);
}
