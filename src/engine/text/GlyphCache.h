#pragma once
#include "engine/drawing/Surface.h"
#include "engine/text/Face.h"

// The pictures of letters, many of them on one surface.
class GlyphCache {
 public:
  struct Key {
    const Face* face = nullptr;
    uint32_t glyph = 0;
    uint16_t quarterPixels = 0;  // the size
    uint8_t quarterShift = 0;
    bool slanted = false;

    bool operator==(const Key&) const = default;
  };
  struct Glyph {
    std::shared_ptr<const Surface> surface;  // none: nothing to be seen
    int x = 0, y = 0, width = 0, height = 0, left = 0, top = 0;
  };

  explicit GlyphCache(int pageSize = 1024) : pageSize(pageSize) {}
  const Glyph& Find(const Key& key);

 private:
  struct Hash {
    size_t operator()(const Key& key) const {
      return std::hash<const void*>()(key.face) ^
             (uint64_t{key.glyph} << 32 | uint64_t{key.quarterPixels} << 8 | key.quarterShift * 2u | key.slanted) *
                 0x9E3779B97F4A7C15u;
    }
  };

  Glyph Store(const GlyphPicture& picture);
  void StartPage(int size);

  std::unordered_map<Key, Glyph, Hash> glyphs;
  std::shared_ptr<Surface> page;
  const int pageSize;
  int pages = 0;
  int x = 0, y = 0, rowHeight = 0;  // where the page goes on
};
