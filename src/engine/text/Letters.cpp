#include "engine/text/Letters.h"

std::vector<float> PlainLetters::Widths(const MarkedText& text, float size) {
  std::vector<float> widths;
  widths.reserve(text.characters.size());
  for (size_t i = 0; i < text.stretches.size(); ++i) {
    const int end = i + 1 < text.stretches.size() ? text.stretches[i + 1].first : text.Size();
    const float own = text.stretches[i].style.size;
    const float wide = own > 0 ? own : size;
    for (int j = text.stretches[i].first; j < end; ++j) {
      const char32_t c = text.characters[static_cast<size_t>(j)];
      widths.push_back(c == '\n' || c == '\r' ? 0 : c >= 0x1100 ? wide : wide / 2);
    }
  }
  return widths;
}
