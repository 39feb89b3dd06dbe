/*
 * Draws the icons of a map from slots. A sprite copies its frame from the atlas and reports
 * changes to its mesh, which gathers them in one flag. `ApplyChanges` turns that flag into a
 * single rebuild, for which `Fill` makes one quad for each sprite that is shown and has a frame.
 */
#include "scene/minimap/AMAtlasMesh.h"

#include "engine/templates/Class.h"

static Class<AMAtlasMesh> atlasMeshEntry{"AMAtlasMesh"};

void AMAtlasMeshSprite::SetSprite(std::string_view name, bool pixelPerfect, bool forceSet) {
  // As the frame is a copy, `forceSet` is the way to read it again under the same name.
  if (name == spriteName && !forceSet) return;
  spriteName = name;
  const AMSpriteData* data = owner.atlas && !name.empty() ? owner.atlas->GetSpriteData(name) : nullptr;
  frame = data ? std::optional(Area{data->x, data->y, data->width, data->height}) : std::nullopt;
  if (pixelPerfect) MakePixelPerfect();
  SetDirty();
}

void AMAtlasMeshSprite::MakePixelPerfect() {
  // A frame of 64 by 32 pixels at 2 pixels per unit becomes 32 by 16.
  if (frame) spriteSize = Vec2{frame->width, frame->height} / *owner.pixelsPerUnit;
  SetDirty();
}

void AMAtlasMeshSprite::SetDirty() { owner.MarkForceUpdate(); }

void AMAtlasMesh::Initialize() {
  if (_uninitialized) {
    return Log::Error("AMAtlasMesh: Instance hes already been uninitialized. Initialization is not allowed.");
  }
  if (std::exchange(_initialized, true)) {
    return Log::Error("AMAtlasMesh: Instance has already been initialized. Re-initialization is not allowed.");
  }
  SetTakesPointer(false);
  if (!atlas) atlas = node.Get<AMAtlasBase>();
  if (!atlas) Log::Warning("AMAtlasMesh: Atlas not set when initializing atlas mesh.");
}

void AMAtlasMesh::Uninitialize() {
  if (std::exchange(_uninitialized, true)) return Log::Error("AMAtlasMesh: Instance already uninitialized.");
  _sprites.clear();
  MarkVertices();
}

void AMAtlasMesh::ApplyChanges() {
  if (std::exchange(isModified, false)) MarkVertices();
}

void AMAtlasMesh::SetMaxSprites(int count) {
  // A negative count means none. Growing moves only the pointers, so references to remaining
  // sprites stay valid.
  _sprites.resize(static_cast<size_t>(std::max(count, 0)));
  isModified = true;
}

AMAtlasMeshSprite& AMAtlasMesh::GetSprite(int index) {
  // A slot gets its sprite on first request; an index out of range, negative ones included,
  // throws.
  auto& sprite = _sprites.at(static_cast<size_t>(index));
  if (!sprite) sprite = std::make_unique<AMAtlasMeshSprite>(*this, index);
  return *sprite;
}

void AMAtlasMesh::SwapSprite(int indexA, int indexB) {
  auto &a = _sprites.at(static_cast<size_t>(indexA)), &b = _sprites.at(static_cast<size_t>(indexB));
  // The sprites themselves stay where they are, so a reference follows its icon to the new slot.
  // Either slot may be empty.
  std::swap(a, b);
  if (a) a->index = indexA;
  if (b) b->index = indexB;
  isModified = true;
}

void AMAtlasMesh::Fill(Quads& quads) {
  const auto texture = atlas ? atlas->GetTexture() : nullptr;
  if (!texture) return;
  // Frames count y from the top and texture points from the bottom: y 64 in a height of 256
  // becomes 0.75.
  const auto uv = [&](float x, float y) { return Vec2{x / texture->width, 1 - y / texture->height}; };
  for (const auto& sprite : _sprites) {
    if (!sprite || !sprite->Show || !sprite->frame) continue;
    const Area& frame = *sprite->frame;
    const Vec2 half = sprite->scale * sprite->spriteSize / 2;
    // The icon's own axes after turning: at 90 degrees they are (0, 1) and (-1, 0), so a corner at
    // (2, 1) lands at (-1, 2) from the position.
    const Vec2 right{std::cos(ToRadians(sprite->angle)), std::sin(ToRadians(sprite->angle))}, up{-right.y, right.x};
    Quad& quad = quads.Add(-half, half, Color32(sprite->TintColor), texture, uv(frame.x, frame.Max().y),
                           uv(frame.Max().x, frame.y));
    for (Vertex& corner : quad.corners) {
      corner.position = sprite->position + right * corner.position.x + up * corner.position.y;
    }
  }
}
