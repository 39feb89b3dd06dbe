#include "engine/text/GlyphCache.h"

namespace {
constexpr int mostPages = 16;
}

const GlyphCache::Glyph& GlyphCache::Find(const Key& key) {
  if (const auto found = glyphs.find(key); found != glyphs.end()) return found->second;
  const float pixels = static_cast<float>(key.quarterPixels) / 4, shift = static_cast<float>(key.quarterShift) / 4;
  const Glyph glyph = Store(key.face->Render(key.glyph, pixels, shift, key.slanted));
  return glyphs[key] = glyph;
}

GlyphCache::Glyph GlyphCache::Store(const GlyphPicture& picture) {
  if (picture.width == 0 || picture.height == 0) return {};
  if (!page || x + picture.width > page->width) {
    x = 0;
    y += rowHeight;
    rowHeight = 0;
  }
  if (!page || y + picture.height > page->height) StartPage(std::max({pageSize, picture.width, picture.height}));
  for (int row = 0; row < picture.height; ++row) {
    const uint8_t* coverage = &picture.coverage[static_cast<size_t>(row * picture.width)];
    Color32* pixels = &page->At(x, y + row);
    for (int i = 0; i < picture.width; ++i) pixels[i] = {coverage[i], coverage[i], coverage[i], coverage[i]};
  }
  ++page->revision;
  const Glyph glyph{page, x, y, picture.width, picture.height, picture.left, picture.top};
  x += picture.width + 1;  // apart, for those that are drawn turned or stretched
  rowHeight = std::max(rowHeight, picture.height + 1);
  return glyph;
}

// Surfaces live on as long as somebody shows letters of theirs.
void GlyphCache::StartPage(int size) {
  if (++pages > mostPages) {
    glyphs.clear();
    pages = 1;
  }
  page = std::make_shared<Surface>(size, size);
  x = y = rowHeight = 0;
}
