#pragma once
#include "engine/widgets/Graphic.h"

class Image;
class Text;

// How widgets look that no template has dressed: plain, tidy, legible.
namespace BlankLook {
struct Panel {
  Color color;
  float width, height;
};
inline constexpr Panel Page{{0.93f, 0.95f, 0.97f}, 0, 0};      // covers its parent
inline constexpr Panel Accent{{0.13f, 0.42f, 0.67f}, 200, 56};  // buttons
inline constexpr Panel Field{{1, 1, 1}, 300, 48};               // what one writes or chooses in
inline constexpr Panel Light{{0.62f, 0.72f, 0.82f}, 0, 0};      // handles and marks
inline constexpr Color Ink{0.12f, 0.16f, 0.21f}, InkOnAccent{1, 1, 1};
inline constexpr float TextSize = 24;
}

Image& BlankPanel(Node& node, const BlankLook::Panel& panel);
Text& BlankLabel(Node& parent, std::string text, std::string name = "Text");
void BlankMark(Node& parent, std::string name);  // a tick at the left
void BlankBar(Node& parent, std::string name, const BlankLook::Panel& panel, float width = 0);
