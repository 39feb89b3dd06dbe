/*
 * Lists the frames of an atlas when first asked and keeps the list until the sprites are replaced.
 */
#include "scene/minimap/AMAtlasBase.h"

#include "engine/templates/Class.h"

static Class<AMAtlasUGUI> atlasUguiEntry{"AMAtlasUGUI"};

const std::vector<AMSpriteData>& AMAtlasBase::GetSpriteList() {
  if (!_cachedSpriteData) RebuildCachedSpriteData();
  return *_cachedSpriteData;
}

// The result points into the cached list, so it must not be kept across a rebuild or `SetSprites`.
const AMSpriteData* AMAtlasBase::GetSpriteData(std::string_view spriteName) {
  return Find(GetSpriteList(), &AMSpriteData::name, spriteName);
}

void AMAtlasBase::RebuildCachedSpriteData() {
  auto& frames = _cachedSpriteData.emplace();
  const float height = GetTexture() ? static_cast<float>(GetTexture()->height) : 0;
  for (int index = 0; const auto& sprite : Sprites()) {
    if (sprite) {
      const Vec2 size = sprite->Size();
      // Turns y from bottom-up to top-down: in a texture 256 high, a part at 200 with height 32
      // starts at 24.
      frames.push_back({sprite->name, sprite->part.x, height - sprite->part.y - size.y, size.x, size.y});
    } else {
      Log::Error("[AMAtlasUGUI]: Invalid sprite data at index {}", index);
    }
    ++index;
  }
}

void AMAtlasUGUI::SetSprites(std::vector<UGUIAtlas::Picture> value) {
  sprites = std::move(value);
  _cachedSpriteData.reset();
}
