#include "ui/widgets/Spawn.h"

#include "assets/AssetManager.h"
#include "ui/widgets/AssetAutoReleasePool.h"
#include "ui/widgets/CopyCreated.h"

Node* Spawn(const std::string& path, Node& parent) {
  const auto source = AssetManager::Instance().LoadAssetImmediately<Template>(path);
  if (!source) return nullptr;
  parent.GetOrAdd<AssetAutoReleasePoolComponent>().RegisterReference(path);
  Node& copy = CopyCreated(*source, &parent);
  copy.SetLocalPosition({});
  copy.SetLocalScale(Vec3::one);
  return &copy;
}
