#include "engine/text/Letters.h"

#include "engine/drawing/Quads.h"

namespace {
PlainLetters plain;
Letters* current = &plain;
int changes = 0;
}

Letters& Letters::Current() { return *current; }
int Letters::Changes() { return changes; }

void Letters::Use(Letters* letters) {
  current = letters ? letters : &plain;
  ++changes;
}

ShapedText PlainLetters::Shape(const MarkedText& text, float size) {
  ShapedText shaped;
  shaped.letters.reserve(text.characters.size());
  text.EachStyle([&](int first, int end, const TextStyle& style) {
    const float wide = style.size > 0 ? style.size : size;
    for (int i = first; i < end; ++i) {
      const char32_t c = text.characters[static_cast<size_t>(i)];
      shaped.letters.push_back({.width = c == '\n' || c == '\r' ? 0 : c >= 0x1100 ? wide : wide / 2});
    }
  });
  return shaped;
}

void PlainLetters::Draw(const Letter& letter, Vec2 pen, float size, const TextStyle&, const Color32& color,
                        Quads& quads) {
  quads.Add(pen, pen + Vec2{letter.width, size * 0.75f}, color);
}
