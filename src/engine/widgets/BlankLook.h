#pragma once
#include "engine/layout/Alignment.h"
#include "engine/widgets/Graphic.h"

class Image;
class Text;
struct Sprite;

// How widgets look that no template has dressed: plain, tidy, legible.
namespace BlankLook {
enum class Shape { Box, Field, Knob, Tick, Arrow, Empty, Shadow };  // a Field has a darker edge

struct Panel {
  Color color;
  Vec2 size;  // zero: it covers its parent
  Shape shape = Shape::Box;
};

inline constexpr Color Ink{0.12f, 0.16f, 0.21f}, PaleInk{0.12f, 0.16f, 0.21f, 0.45f}, InkOnAccent{1, 1, 1};
inline constexpr Color AccentColor{0.12f, 0.42f, 0.66f}, LineColor{0.78f, 0.82f, 0.87f};
inline constexpr float TextSize = 22, TitleSize = 30;

inline constexpr Panel Page{{0.95f, 0.96f, 0.98f}, {}}, PageShadow{{0, 0, 0, 0.45f}, {}, Shape::Shadow};
inline constexpr Panel Accent{AccentColor, {180, 48}};                // buttons
inline constexpr Panel Field{Color::white, {280, 48}, Shape::Field};  // what one writes or chooses in
inline constexpr Panel Caret{AccentColor, {2, 26}};
inline constexpr Panel Choice{Color::clear, {180, 48}};  // toggles
inline constexpr Panel ChoiceBox{Color::white, {26, 26}, Shape::Field};
inline constexpr Panel Track{LineColor, {}}, Filled{AccentColor, {}};  // of sliders
inline constexpr Panel Knob{Color::white, {26, 26}, Shape::Knob};
inline constexpr Panel Handle{{0.62f, 0.68f, 0.75f}, {}};  // of scroll bars
inline constexpr Panel Tick{AccentColor, {26, 26}, Shape::Tick}, Arrow{Ink, {26, 26}, Shape::Arrow};
}

const std::shared_ptr<const Sprite>& BlankSprite(BlankLook::Shape shape);
Image& BlankPanel(Node& node, const BlankLook::Panel& panel);
Image& BlankPart(Node& parent, std::string name,
                 const BlankLook::Panel& panel);  // a panel of its own that takes no pointer
Text& BlankLabel(Node& parent, std::string text, std::string name = "Text",
                 Alignment alignment = Alignment::MiddleCenter);

// What a player may read in place of a part's name: "claimBtn" is "Claim".
std::string ReadableName(std::string_view name);
