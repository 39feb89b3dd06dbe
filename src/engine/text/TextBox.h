#pragma once
#include "base/maths/Shapes.h"
#include "engine/drawing/Quads.h"
#include "engine/text/TextLayout.h"

struct SpriteSheet;

// A text that was laid out, standing in its rectangle.
struct TextBox {
  const MarkedText& text;
  const ShapedText& shaped;
  const TextLayout& layout;
  float size = 0;
  Area area;
  Vec2 alignment{0, 1};   // 0,0: left and bottom; 1,1: right and top
  bool overflow = false;  // else lines that don't fit in are not shown, but for the first
  const SpriteSheet* sprites = nullptr;

  // One quad for each character that is no white space, in order; then what some of them need besides.
  void Fill(const Color32& color, Quads& quads) const;

  int CharacterAt(Vec2 point) const;  // -1: none
  Vec2 PlaceOf(int character) const;  // on its line, at its left; behind the last one too

 private:
  void DrawSprite(int character, Vec2 pen, float letterSize, const Color32& color, Quads& quads) const;
  std::span<const TextLayout::Line> ShownLines() const;
  Vec2 StartOf(const TextLayout::Line& line) const;
};
