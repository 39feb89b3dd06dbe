#include "ui/effects/HeldAtlas.h"

#include "assets/AssetManager.h"
#include "ui/pictures/GroupSpriteKit.h"

void HeldAtlas::Load(Component& owner, const std::string& path) {
  Release();
  auto& assets = AssetManager::Instance();
  load = owner.Run(assets.LoadAssetCoroutine(path, [this](const std::shared_ptr<Asset>& loaded, const Any&) {
    atlas = std::dynamic_pointer_cast<UGUIAtlas>(loaded);
    isLoadOver = true;
  }));
  if (assets.WillLoadAsset(path)) reference.RegisterReference(path);
}

void HeldAtlas::Release() {
  load.Stop();
  atlas = nullptr;
  isLoadOver = false;
  reference.Release();
}

void HeldAtlas::Show(Node& picture, std::string_view spriteName) const {
  auto& kit = picture.GetOrAdd<GroupSpriteKit>();
  kit.atlas = atlas;
  kit.SetSpriteName(spriteName);
}
