#include "ui/icons/SharedIcon.h"

#include "engine/templates/Template.h"
#include "startup/assets/AssetManager.h"

namespace {
constexpr const char* iconPath = "restobundle/Prefab/CommonIcon";

// The template stays loaded as long as the node that was given icons.
class IconLoads : public Component {
 public:
  int count = 0;
  void OnDestroy() override { AssetManager::Instance().UnloadAsset(iconPath, count); }
};
}

CommonIcon* CommonMethod::GetCommonIcon(Node& parent) {
  const auto source = AssetManager::Instance().LoadAssetImmediately<Template>(iconPath);
  if (!source) return nullptr;
  ++parent.GetOrAdd<IconLoads>().count;
  Node& icon = Copy(*source, &parent);
  icon.SetLocalPosition({});
  icon.SetLocalScale(Vec3::one);
  return icon.Get<CommonIcon>();
}
