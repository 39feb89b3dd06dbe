#include "ui/pictures/UGUIAtlas.h"

#include "engine/templates/DataAsset.h"

static DataAsset<UGUIAtlas> uGUIAtlasEntry{"UGUIAtlas"};

const OrderedMap<std::string, UGUIAtlas::Picture>& UGUIAtlas::SpriteDict() const {
  if (spriteDict.Empty()) {
    for (const Picture& sprite : sprites) {
      if (sprite) spriteDict.Set(sprite->name, sprite);
    }
  }
  return spriteDict;
}

std::vector<UGUIAtlas::Picture> UGUIAtlas::GetSprites() const {
  std::vector<Picture> all;
  for (const auto& [name, sprite] : SpriteDict()) all.push_back(sprite);
  return all;
}
