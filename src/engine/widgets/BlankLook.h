#pragma once
#include "engine/layout/Alignment.h"
#include "engine/widgets/Graphic.h"
#include "engine/widgets/Theme.h"

class Image;
class Text;
struct Sprite;

// How the parts of widgets look that they make themselves.
namespace BlankLook {
enum class Shape { Box, Field, Knob, Tick, Arrow, Empty, Shadow };  // a Field has a darker edge

struct Panel {
  Color color;
  Vec2 size;  // zero: it covers its parent
  Shape shape = Shape::Box;
  theme::Paint paint = shape == Shape::Field ? theme::Paint::Field : theme::Paint::Flat;
};

constexpr Panel Painted(theme::Paint paint, Vec2 size = {}) { return {Color::white, size, Shape::Box, paint}; }

inline constexpr Color Ink = theme::Ink, PaleInk = theme::Ink.WithAlpha(0.45f), InkOnAccent = theme::Cream;
inline constexpr Color AccentColor = theme::Deep, LineColor = theme::Rope;
inline constexpr float TextSize = 21, TitleSize = 30;

inline constexpr Panel Page{theme::Sand, {}}, PageShadow{theme::Night.WithAlpha(0.45f), {}, Shape::Shadow};
inline constexpr Panel Accent = Painted(theme::Paint::Secondary, {180, 52});  // buttons
inline constexpr Panel Field = Painted(theme::Paint::Field, {280, 52});       // what one writes or chooses in
inline constexpr Panel Caret{AccentColor, {2, 26}};
inline constexpr Panel Choice = Painted(theme::Paint::None, {180, 48});  // toggles
inline constexpr Panel ChoiceBox = Painted(theme::Paint::Field, {30, 30});
inline constexpr Panel Track = Painted(theme::Paint::Track), Filled = Painted(theme::Paint::Filled);  // of sliders
inline constexpr Panel Knob = Painted(theme::Paint::Knob, {30, 30});
inline constexpr Panel Handle{theme::Wood, {}};  // of scroll bars
inline constexpr Panel Tick{theme::Good, {26, 26}, Shape::Tick}, Arrow{Ink, {26, 26}, Shape::Arrow};
}

const std::shared_ptr<const Sprite>& BlankSprite(BlankLook::Shape shape);
Image& BlankPanel(Node& node, const BlankLook::Panel& panel);
Image& BlankPart(Node& parent, std::string name,
                 const BlankLook::Panel& panel);  // a panel of its own that takes no pointer
Text& BlankLabel(Node& parent, std::string text, std::string name = "Text",
                 Alignment alignment = Alignment::MiddleCenter);

// What a player may read in place of a part's name: "claimBtn" is "Claim".
std::string ReadableName(std::string_view name);
