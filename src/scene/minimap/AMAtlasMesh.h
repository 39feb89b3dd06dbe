#pragma once
#include "engine/widgets/Graphic.h"
#include "scene/minimap/AMAtlasBase.h"

class AMAtlasMesh;

// The icon in one slot. Whoever writes its fields calls `SetDirty`.
class AMAtlasMeshSprite {
 public:
  AMAtlasMeshSprite(AMAtlasMesh& owner, int index) : owner(owner), index(index) {}

  Vec2 spriteSize, position, scale = Vec2::one;
  float angle = 0;  // degrees, against the clock
  Color TintColor = Color::clear;
  bool Show = false;

  int Index() const { return index; }
  const std::string& SpriteName() const { return spriteName; }
  bool SpriteValid() const { return frame.has_value(); }  // the atlas has it
  void SetSprite(std::string_view name, bool pixelPerfect, bool forceSet = false);
  void MakePixelPerfect();
  void SetDirty();

 private:
  friend class AMAtlasMesh;

  AMAtlasMesh& owner;
  int index;
  std::string spriteName;
  std::optional<Area> frame;  // in the texture's pixels, from its top left
};

// All icons of a map in one draw, the later slots over the earlier.
class AMAtlasMesh : public Graphic {
 public:
  void Initialize();
  void Uninitialize();
  bool Initialized() const { return _initialized; }
  bool Uninitialized() const { return _uninitialized; }
  void ApplyChanges();  // the corners are worked out once, when they are next drawn
  void MarkForceUpdate() { isModified = true; }

  AMAtlasBase* Atlas() const { return atlas; }
  int MaxSprites() const { return static_cast<int>(_sprites.size()); }
  void SetMaxSprites(int count);  // the sprites of dropped slots end
  AMAtlasMeshSprite& GetSprite(int index);
  void SwapSprite(int indexA, int indexB);

  void Fill(Quads& quads) override;

 private:
  friend class AMAtlasMeshSprite;

  Maybe<AMAtlasBase> atlas{this, "atlas"};                   // else that of the same node
  Setting<float> pixelsPerUnit{this, "pixelsPerUnit", 1.f};  // of the atlas
  std::vector<std::unique_ptr<AMAtlasMeshSprite>> _sprites;
  bool _initialized = false, _uninitialized = false, isModified = false;
};
