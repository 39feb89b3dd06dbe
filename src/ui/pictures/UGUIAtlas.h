#pragma once
#include "base/Fields.h"
#include "base/OrderedMap.h"
#include "engine/looks/Texture.h"

// Small pictures of one family, found by name.
class UGUIAtlas : public Asset {
 public:
  static constexpr AssetType Type = AssetType::Other;
  using Picture = std::shared_ptr<const Sprite>;

  std::shared_ptr<const Surface> texture;
  std::vector<Picture> sprites;
  using Fields = FieldList<&UGUIAtlas::texture, &UGUIAtlas::sprites>;

  const OrderedMap<std::string, Picture>& SpriteDict() const;  // of several with one name the last
  Picture GetSprite(std::string_view spriteName) const { return SpriteDict().GetOr(spriteName, nullptr); }
  Picture GetSpriteAt(int index) const {
    return index >= 0 && index < GetSpriteCount() ? sprites[static_cast<size_t>(index)] : nullptr;
  }
  const std::shared_ptr<const Surface>& GetTexture() const { return texture; }
  int GetSpriteCount() const { return static_cast<int>(sprites.size()); }
  std::vector<Picture> GetSprites() const;  // one for each name

 private:
  mutable OrderedMap<std::string, Picture> spriteDict;
};
