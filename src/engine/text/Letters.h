#pragma once
#include "engine/text/MarkedText.h"

class Quads;
struct TextLayout;

// How wide letters are and, where something is drawn, how they look.
class Letters {
 public:
  virtual ~Letters() = default;

  // One width for each character, in the unit of `size`, which holds where the text names no other.
  virtual std::vector<float> Widths(const MarkedText& text, float size) = 0;
};

// By rule, the same on every machine: a character from U+1100 on is as wide as `size`, every other half of it.
class PlainLetters final : public Letters {
 public:
  std::vector<float> Widths(const MarkedText& text, float size) override;
};
