#pragma once
#include "engine/text/GlyphCache.h"

// Letters as the fonts of this machine have them. Where one lacks a character, the next one is asked.
class Fonts final : public Letters {
 public:
  Fonts();

  ShapedText Shape(const MarkedText& text, float size) override;
  void Draw(const Letter& letter, Vec2 pen, float size, const TextStyle& style, const Color32& color,
            Quads& quads) override;

 private:
  using Words = std::unordered_map<std::u32string, ShapedText>;

  const Letter& LetterOf(char32_t character, bool bold);
  const ShapedText& WordOf(std::u32string_view word, bool bold);
  ShapedText ShapeWord(std::u32string_view word, bool bold) const;
  int FaceFor(std::u32string_view word, bool bold) const;

  std::vector<std::unique_ptr<Face>> faces;  // a plain and a bold one by turns
  std::array<std::unordered_map<char32_t, Letter>, 2> letters;
  std::array<Words, 2> words;
  GlyphCache cache;
};
