#pragma once
#include "engine/nodes/Component.h"
#include "ui/pictures/UGUIAtlas.h"
#include "ui/widgets/AssetAutoReleasePool.h"

// An atlas that a manager of banners keeps loaded for a whole login.
class HeldAtlas {
 public:
  void Load(Component& owner, const std::string& path);
  void Release();

  bool IsLoadOver() const { return isLoadOver; }  // also where there is no such atlas
  bool Exists() const { return atlas != nullptr; }
  void Show(Node& picture, std::string_view spriteName) const;

 private:
  std::shared_ptr<UGUIAtlas> atlas;
  bool isLoadOver = false;
  Running load;
  AssetAutoReleasePool reference;
};
