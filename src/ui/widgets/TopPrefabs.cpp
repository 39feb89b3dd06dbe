#include "ui/widgets/TopPrefabs.h"

#include "assets/AssetManager.h"
#include "engine/templates/Template.h"

static Class<TopPrefabs> topPrefabsEntry{"TopPrefabs"};

void TopPrefabs::OnStart() {
  for (const auto& [shown, offset, prefab] : widgets) {
    if (!shown) continue;
    const std::string path = *topPrefabsFolderPath + prefab;
    prefabs.RegisterReference(path);
    AddTopPrefab(AssetManager::Instance().LoadAssetImmediately<Template>(path).get(), offset);
  }
}

void TopPrefabs::AddTopPrefab(const Template* prefab, const Vec3& offset) {
  if (!prefab) return;
  Node& widget = Copy(*prefab, parent.Get());
  widget.SetLocalPosition(widget.LocalPosition() + offset);
}

template ClassInfo& ClassInfo::Of<TopPrefabs>();
