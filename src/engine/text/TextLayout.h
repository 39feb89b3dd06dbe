#pragma once
#include "engine/text/Letters.h"

struct TextForm {
  float size = 24, lineSpacing = 1;
  float width = std::numeric_limits<float>::infinity();  // lines break where they would be longer
};

// Where the lines of a text begin and end, and how large they are.
struct TextLayout {
  struct Line {
    int first = 0, end = 0;  // characters; a line break belongs to no line
    float width = 0;         // without the blanks at which it was broken
    float top = 0, height = 0;
    float size = 0;  // of its largest letters
  };
  std::vector<Line> lines;  // at least one
  float width = 0, height = 0;
};

TextLayout LayOut(const MarkedText& text, std::span<const Letter> letters, const TextForm& form);
