#pragma once
#include "engine/drawing/Surface.h"
#include "engine/text/Letters.h"

// The coverage of one letter, as it lies around its place on the line.
struct GlyphPicture {
  int width = 0, height = 0;
  int left = 0, top = 0;  // of the picture's upper left corner, y up
  std::vector<uint8_t> coverage;
};

// One font file.
class Face {
 public:
  static std::unique_ptr<Face> Open(const std::string& file, int index);  // none if it cannot be read
  ~Face();

  uint32_t GlyphOf(char32_t character) const;  // 0: it has none
  ShapedText Shape(std::u32string_view word) const;

  // `shift` moves it to the right by a part of a pixel.
  GlyphPicture Render(uint32_t glyph, float pixels, float shift, bool slanted) const;

 private:
  Face();
  struct Parts;
  std::unique_ptr<Parts> parts;
};
