/*
 * Loads a template, copies it below a parent and resets the copy's place, turn and size, so that
 * it stands just as its parent does. Without a parent nothing is loaded and the answer is null.
 */
#include "features/union_fight/managers/PlaceCopy.h"

#include "assets/AssetManager.h"
#include "engine/templates/Template.h"
#include "ui/widgets/AssetAutoReleasePool.h"

Node* PlaceCopy(const std::string& path, Node* parent) {
  const auto source = parent ? AssetManager::Instance().LoadAssetImmediately<Template>(path) : nullptr;
  if (!source) return nullptr;
  Node& copy = Copy(*source, parent);
  copy.GetOrAdd<AssetAutoReleasePoolComponent>().RegisterReference(path);
  copy.SetLocalPosition({});
  copy.SetLocalRotation({});
  copy.SetLocalScale(Vec3::one);
  copy.SetActive(true);
  return &copy;
}
