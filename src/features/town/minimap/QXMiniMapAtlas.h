#pragma once
#include "scene/minimap/AMAtlasBase.h"

// The icons of the game's maps. Where the template names no atlas, those that the client paints itself.
class QXMiniMapAtlas : public AMAtlasBase {
 public:
  static const std::shared_ptr<UGUIAtlas>& OwnIcons();  // for the lists beside a map

  std::shared_ptr<const Surface> GetTexture() override { return Atlas().GetTexture(); }

 private:
  std::span<const UGUIAtlas::Picture> Sprites() override { return Atlas().sprites; }
  const UGUIAtlas& Atlas();

  Setting<std::shared_ptr<UGUIAtlas>> atlasAsset{this, "atlasAsset"};
};
