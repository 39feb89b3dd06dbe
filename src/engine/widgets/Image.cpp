#include "engine/widgets/Image.h"

#include "engine/drawing/Surface.h"
#include "engine/layout/Rebuild.h"
#include "engine/templates/Class.h"

static Class<Image> image{"Image"};
static Class<RawImage> rawImage{"RawImage"};
static Class<Mask> mask{"Mask"};

static Area Whole(const Surface* texture) {
  return texture ? Area{0, 0, static_cast<float>(texture->width), static_cast<float>(texture->height)} : Area{};
}

void Image::SetSprite(std::shared_ptr<const ::Sprite> value) {
  sprite = std::move(value);
  MarkVertices();
  if (node.rect) MarkForLayout(*node.rect);
}
void Image::SetType(Type value) {
  type = value;
  MarkVertices();
}
void Image::SetFill(float value) {
  fill = Clamp01(value);
  MarkVertices();
}
Wanted Image::Wants(Axis axis) const {
  if (!*sprite) return {};
  const Vec4& border = (*sprite)->border;
  const bool stretches = type == Type::Sliced || type == Type::Tiled;
  const Vec2 size = stretches ? Vec2{border.x + border.z, border.y + border.w} : (*sprite)->Size();
  return {-1, size[static_cast<int>(axis)], -1};
}
void Image::SetNativeSize() {
  if (*sprite) Rect().SetSize((*sprite)->Size());
}

namespace {
// A stretch of the rectangle and the stretch of the texture that it shows.
struct Band {
  float from, to, uvFrom, uvTo;
};

// Border, middle, border. A rectangle smaller than its borders shrinks them.
std::array<Band, 3> Slice(float from, float length, float before, float after, float uvFrom, float uvLength,
                          float pixels) {
  const float squeeze = std::min(1.f, length / std::max(before + after, 0.001f));
  const float a = from + before * squeeze, b = from + length - after * squeeze;
  const float uvA = uvFrom + uvLength * before / pixels, uvB = uvFrom + uvLength * (1 - after / pixels);
  return {{{from, a, uvFrom, uvA}, {a, b, uvA, uvB}, {b, from + length, uvB, uvFrom + uvLength}}};
}

constexpr int mostTiles = 200;  // along an axis
}

static Area UvOf(const Sprite& sprite, const Area& part) {
  const Area whole = Whole(sprite.texture.get());
  return {part.x / whole.width, part.y / whole.height, part.width / whole.width, part.height / whole.height};
}

void FillSliced(const Sprite& sprite, const Area& area, const Color32& tint, Quads& quads) {
  const Area part = sprite.part.width > 0 ? sprite.part : Whole(sprite.texture.get()), uv = UvOf(sprite, part);
  const Vec4& border = sprite.border;
  for (const Band& x : Slice(area.x, area.width, border.x, border.z, uv.x, uv.width, part.width)) {
    for (const Band& y : Slice(area.y, area.height, border.y, border.w, uv.y, uv.height, part.height)) {
      if (x.to <= x.from || y.to <= y.from) continue;
      quads.Add({x.from, y.from}, {x.to, y.to}, tint, sprite.texture, {x.uvFrom, y.uvFrom}, {x.uvTo, y.uvTo});
    }
  }
}

void Image::Fill(Quads& quads) {
  const Area area = Rect().Area();
  const Color32 tint(Color());
  if (!*sprite || !(*sprite)->texture) {
    const float width = type == Type::Filled ? area.width * fill : area.width;
    quads.Add(area.Min(), {area.x + width, area.Max().y}, tint);
    return;
  }
  const ::Sprite& picture = **sprite;
  const Area part = picture.part.width > 0 ? picture.part : Whole(picture.texture.get()), uv = UvOf(picture, part);
  switch (*type) {
    case Type::Sliced: return FillSliced(picture, area, tint, quads);
    case Type::Tiled: {
      const Vec2 tile{std::max(part.width, area.width / mostTiles), std::max(part.height, area.height / mostTiles)};
      for (float x = 0; x < area.width; x += tile.x) {
        for (float y = 0; y < area.height; y += tile.y) {
          const Vec2 size{std::min(tile.x, area.width - x), std::min(tile.y, area.height - y)};
          const Vec2 min = area.Min() + Vec2{x, y}, end = uv.Min() + uv.Size() * Vec2{size.x / tile.x, size.y / tile.y};
          quads.Add(min, min + size, tint, picture.texture, uv.Min(), end);
        }
      }
      return;
    }
    default: {
      const float shown = type == Type::Filled ? *fill : 1;
      quads.Add(area.Min(), {area.x + area.width * shown, area.Max().y}, tint, picture.texture, uv.Min(),
                {uv.x + uv.width * shown, uv.Max().y});
    }
  }
}

void RawImage::SetTexture(std::shared_ptr<const Surface> value) {
  texture = std::move(value);
  MarkVertices();
}
void RawImage::SetUv(const Area& value) {
  uv = value;
  MarkVertices();
}
void RawImage::SetNativeSize() {
  if (*texture) Rect().SetSize(Whole(texture->get()).Size());
}
void RawImage::Fill(Quads& quads) {
  const Area area = Rect().Area();
  quads.Add(area.Min(), area.Max(), Color32(Color()), *texture, uv->Min(), uv->Max());
}

template ClassInfo& ClassInfo::Of<Image>();
template ClassInfo& ClassInfo::Of<Mask>();
template ClassInfo& ClassInfo::Of<RawImage>();
