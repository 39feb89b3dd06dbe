#pragma once
#include "engine/templates/Ui.h"
#include "ui/pictures/UGUIAtlas.h"

// A frame of an atlas, in pixels from the texture's top left.
struct AMSpriteData {
  std::string name;
  float x = 0, y = 0, width = 0, height = 0;
};

// Tells where the named pictures lie in one texture.
class AMAtlasBase : public Component {
 public:
  int SpriteCount() { return static_cast<int>(Sprites().size()); }
  virtual std::shared_ptr<const Surface> GetTexture() = 0;
  const std::vector<AMSpriteData>& GetSpriteList();
  const AMSpriteData& GetSpriteData(int index) { return GetSpriteList().at(static_cast<size_t>(index)); }
  const AMSpriteData* GetSpriteData(std::string_view spriteName);
  void RebuildCachedSpriteData();

 protected:
  virtual std::span<const UGUIAtlas::Picture> Sprites() = 0;

  std::optional<std::vector<AMSpriteData>> _cachedSpriteData;
};

// Of single pictures that share a texture.
class AMAtlasUGUI : public AMAtlasBase {
 public:
  Setting<std::shared_ptr<const Surface>> texture{this, "texture"};

  std::shared_ptr<const Surface> GetTexture() override { return texture; }
  void SetSprites(std::vector<UGUIAtlas::Picture> value);

 private:
  std::span<const UGUIAtlas::Picture> Sprites() override { return *sprites; }

  Setting<std::vector<UGUIAtlas::Picture>> sprites{this, "sprites"};
};
