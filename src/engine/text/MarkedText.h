#pragma once
#include "base/maths/Color.h"

struct TextStyle {
  float size = 0;                // 0: the widget's own
  std::optional<Color32> color;  // none: the widget's own
  bool bold = false, italic = false, underlined = false;
  int link = -1;  // in `links`

  bool operator==(const TextStyle&) const = default;
};

// A text without its tags. Tags are never counted: places are places among the characters that remain.
struct MarkedText {
  static constexpr char32_t spriteMark = 0xFFFC;  // stands where a sprite is shown

  struct Stretch {
    int first = 0;
    TextStyle style;  // up to the next stretch
  };
  struct Sprite {
    int place = 0, number = 0;
  };
  struct Link {
    std::string id;
    int first = 0, end = 0;
  };

  std::u32string characters;
  std::vector<Stretch> stretches;  // never empty, the first one begins at 0
  std::vector<Link> links;
  std::vector<Sprite> sprites;

  int Size() const { return static_cast<int>(characters.size()); }
  const TextStyle& StyleAt(int character) const;

  // Calls `visit(first, end, style)` for each part of one style.
  template <class F>
  void EachStyle(F&& visit) const {
    for (size_t i = 0; i < stretches.size(); ++i) {
      visit(stretches[i].first, i + 1 < stretches.size() ? stretches[i + 1].first : Size(), stretches[i].style);
    }
  }
};

MarkedText ReadTags(std::string_view raw);
MarkedText WithoutTags(std::string_view raw);  // tags are text like any other
