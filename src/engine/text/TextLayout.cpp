#include "engine/text/TextLayout.h"

#include "base/Text.h"

namespace {
constexpr float lineHeight = 1.2f;
constexpr float tolerance = 0.01f;  // a box made as wide as its text must hold it, whatever the rounding

bool BreaksAlone(char32_t c) { return c >= 0x2E80 || (c >= 0x1100 && c < 0x1200); }

constexpr std::u32string_view neverFirst = U"!%),.:;?]}¢°’”…‰′″℃、。々〉》」』】〕〗〞ーㆍ・！％），．：；？］｝～";
constexpr std::u32string_view neverLast = U"([{‘“〈《「『【〔〖〝（［｛￥＄";

// Vowels and tones that stand above or below the letter before them.
bool LeansOnLast(char32_t c) {
  return (c >= 0x300 && c < 0x370) || c == 0xE31 || (c >= 0xE33 && c <= 0xE3A) || (c >= 0xE47 && c <= 0xE4E) ||
         (c >= 0x200B && c <= 0x200D) || (c >= 0xFE00 && c <= 0xFE0F) || (c >= 0x1F3FB && c <= 0x1F3FF);
}

bool MayBreakBetween(char32_t before, char32_t after) {
  if (text::IsBlank(after)) return false;
  if (text::IsBlank(before)) return before != 0xA0;
  return (BreaksAlone(before) || BreaksAlone(after)) && !LeansOnLast(after) && !neverFirst.contains(after) &&
         !neverLast.contains(before);
}

class Breaker {
 public:
  Breaker(const MarkedText& text, std::span<const Letter> letters, const TextForm& form)
      : text(text), letters(letters), form(form) {}

  TextLayout Run() {
    for (int i = 0; i < text.Size(); ++i) {
      const char32_t c = text.characters[static_cast<size_t>(i)];
      if (c == '\n') {
        End(i, x);
        Begin(i + 1);
        continue;
      }
      const float width = letters[static_cast<size_t>(i)].width;
      if (!LeansOnLast(c)) {
        letterAt = i;
        widthToLetter = x;
      }
      while (x + width > form.width + tolerance && !text::IsBlank(c) && Wrap()) {
      }
      x += width;
      if (i + 1 < text.Size() && MayBreakBetween(c, text.characters[static_cast<size_t>(i) + 1])) {
        breakAt = i + 1;
        widthToBreak = x;
      }
    }
    End(text.Size(), x);
    return std::move(layout);
  }

 private:
  // At the last place that allows it; a word longer than the line is cut.
  bool Wrap() {
    if (breakAt == first) {
      breakAt = letterAt;
      widthToBreak = widthToLetter;
    }
    if (breakAt == first) return false;
    const float rest = x - widthToBreak;
    float shown = widthToBreak;
    for (int j = breakAt; j > first && text::IsBlank(text.characters[static_cast<size_t>(j) - 1]); --j) {
      shown -= letters[static_cast<size_t>(j) - 1].width;
    }
    End(breakAt, shown);
    widthToLetter -= widthToBreak;
    Begin(breakAt);
    x = rest;
    return true;
  }

  void Begin(int character) {
    first = breakAt = character;
    x = widthToBreak = 0;
    if (letterAt <= character) {
      letterAt = character;
      widthToLetter = 0;
    }
  }

  void End(int end, float width) {
    const auto& styles = text.stretches;
    while (stretch + 1 < styles.size() && styles[stretch + 1].first <= first) ++stretch;
    float size = SizeOf(stretch);  // of the largest letters in the line
    while (stretch + 1 < styles.size() && styles[stretch + 1].first < end) size = std::max(size, SizeOf(++stretch));
    const float height = lineHeight * size * form.lineSpacing;
    layout.lines.push_back({first, end, width, layout.height, height, size});
    layout.height += height;
    layout.width = std::max(layout.width, width);
  }

  float SizeOf(size_t index) const {
    const float own = text.stretches[index].style.size;
    return own > 0 ? own : form.size;
  }

  const MarkedText& text;
  std::span<const Letter> letters;
  const TextForm& form;
  TextLayout layout;
  size_t stretch = 0;
  int first = 0, breakAt = 0, letterAt = 0;  // the line's first character, and the latest places to break it
  float x = 0, widthToBreak = 0, widthToLetter = 0;
};
}

TextLayout LayOut(const MarkedText& text, std::span<const Letter> letters, const TextForm& form) {
  return Breaker(text, letters, form).Run();
}
