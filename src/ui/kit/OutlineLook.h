#pragma once
#include "engine/widgets/Theme.h"
#include "ui/kit/FlowLayout.h"

// What the styles of one entry of an outline add up to.
struct OutlineLook {
  // Handed down to what is inside.
  struct Letters {
    enum class Tone { Plain, Soft, Good, Bad, Gold };
    Tone tone = Tone::Plain;
    float size = 20, across = 0;  // 0 left, 1 right
    bool onDark = false, bold = false, outlined = false, wraps = false;
    bool onButton = false;  // its icons get a rim

    Color Ink() const;
  };

  std::optional<std::string> name;  // of its node, for code that looks for it
  Letters letters;
  std::optional<theme::Paint> paint;
  theme::Paint filling = theme::Paint::Filled;  // of a bar
  bool round = false;

  std::optional<FlowLayout::Way> way;
  Vec2 pad;
  float gap = 8, icon = 30;
  int columns = 0;
  bool centered = false, middle = false, toEnd = false, scrolls = false, across = false;

  Vec2 size{-1, -1}, least{-1, -1};  // -1: as its contents want
  float grow = 0;
  bool hugs = false, held = false, covers = false, hidden = false;
  std::optional<Vec2> anchor;  // in its parent, outside of the flow: 0,0 is the bottom left
  std::optional<Vec2> position;

  // In whatever order they are given. Answers the first that is no style.
  std::optional<std::string_view> Apply(std::vector<std::string_view> styles);
  void SetPaint(theme::Paint value);  // and the letters that are read on it
};
