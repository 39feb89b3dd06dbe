/*
 * Turns the style names of an entry into one OutlineLook. Each name stands in a table beside a
 * function that changes the look, and Apply runs those that were named in the order of the table,
 * so that later styles build on or overrule earlier ones. Painting goes through SetPaint, which
 * also picks letters that can be read on the new ground, and Ink later turns these into a colour.
 */
#include "ui/kit/OutlineLook.h"

namespace {
using Paint = theme::Paint;
using Tone = OutlineLook::Letters::Tone;

// SetPaint may start the letters afresh, so in this and the helpers below the paint comes first
// and sizes and weights follow.
void MakeBox(OutlineLook& look, Paint paint, Vec2 pad) {
  look.SetPaint(paint);
  look.pad = pad;
}

void MakePill(OutlineLook& look, Paint paint, float height, float letters, float icon) {
  MakeBox(look, paint, {12, 0});
  look.way = FlowLayout::Way::Row;
  look.size.y = height;
  look.icon = icon;
  look.gap = 6;
  look.letters.size = letters;
  look.letters.bold = true;
}

// Narrower at the sides than a pill.
void MakeBadge(OutlineLook& look, Paint paint) {
  MakePill(look, paint, 26, 15, 18);
  look.pad.x = 9;
  look.hugs = true;
}

// The shape of the buttons: at least 150 wide, with the caption in the middle. Styles further down
// the table, such as slim, trim it.
void MakeKey(OutlineLook& look, Paint paint) {
  MakePill(look, paint, 52, 21, 28);
  look.pad.x = 18;
  look.least.x = 150;
  look.centered = true;
  look.letters.across = 0.5f;
}

void MakeSquare(OutlineLook& look, float side) {
  look.size = {side, side};
  // Clears a least width left by an earlier style: primary with round would otherwise stay 150
  // wide instead of 40.
  look.least = {-1, -1};
  // Without visible paint the icon fills the square; on paint it takes 62 percent, so a side of 40
  // gives 24.8, rounded to 25.
  look.icon = look.paint.value_or(Paint::None) == Paint::None ? side : std::round(side * 0.62f);
  // An unpainted square keeps the padding it had.
  if (look.paint) look.pad = look.paint == Paint::Portrait ? Vec2{4, 4} : Vec2{};
  look.centered = true;
}

void SetLetters(OutlineLook& look, float size, bool bold) {
  look.letters.size = size;
  look.letters.bold = bold;
}

// The tone colours letters, the filling a bar, so the same style name works for both.
void SetTone(OutlineLook& look, Tone tone, Paint filling) {
  look.letters.tone = tone;
  look.letters.bold = true;
  look.filling = filling;
}

// Counted in halves: Across 2 and Up 1 give {1, 0.5}, the middle of the right edge. Being template
// arguments, they leave a plain function that fits into the table.
template <int Across, int Up>
void AnchorAt(OutlineLook& look) {
  look.anchor = Vec2{Across / 2.f, Up / 2.f};
}

// For names that the builder asks the entry about itself. They stand in the table so that Apply
// does not report them as unknown.
void ForTheBuilder(OutlineLook&) {}

// A plain function pointer, so the lambdas in the table cannot capture anything.
struct Style {
  std::string_view name;
  void (*apply)(OutlineLook&);
};

// In the order in which they act: each may overrule those above it.
// clang-format off
constexpr Style allStyles[] = {
    {"panel", [](auto& l) { MakeBox(l, Paint::Panel, {18, 16}); l.gap = 10; }},
    {"card", [](auto& l) { MakeBox(l, Paint::Card, {14, 12}); }},
    {"well", [](auto& l) { MakeBox(l, Paint::Well, {12, 8}); }},
    {"glass", [](auto& l) { MakeBox(l, Paint::Glass, {14, 10}); }},
    {"dim", [](auto& l) { l.SetPaint(Paint::Dim); l.covers = l.centered = true; }},
    {"chosen", [](auto& l) { l.SetPaint(Paint::Chosen); l.covers = true; }},
    {"lit", [](auto& l) { l.SetPaint(Paint::Lit); l.covers = true; }},
    {"line", [](auto& l) { l.SetPaint(Paint::Line); l.size.y = 2; }},
    {"portrait", [](auto& l) { l.SetPaint(Paint::Portrait); MakeSquare(l, 148); }},
    {"medal", [](auto& l) { l.SetPaint(Paint::Medal); MakeSquare(l, 72); SetLetters(l, 26, true); }},
    {"badge", [](auto& l) { MakeBadge(l, Paint::Badge); }},
    {"alert", [](auto& l) { MakeBadge(l, Paint::Alert); }},
    {"ribbon", [](auto& l) { MakePill(l, Paint::Ribbon, 42, 23, 30); l.centered = true; }},
    {"chip", [](auto& l) { MakePill(l, Paint::Chip, 40, 20, 26); l.least.x = 132; }},
    {"bar", [](auto& l) { l.SetPaint(Paint::Track); l.size.y = 20; l.least.x = 120; SetLetters(l, 15, true); }},
    {"plain", [](auto& l) { l.SetPaint(Paint::None); }},
    {"dot", [](auto& l) { l.SetPaint(Paint::Alert); MakeSquare(l, 20); AnchorAt<2, 2>(l); l.position = {4, 4}; }},

    {"secondary", [](auto& l) { MakeKey(l, Paint::Secondary); }},
    {"primary", [](auto& l) { MakeKey(l, Paint::Primary); }},
    {"danger", [](auto& l) { MakeKey(l, Paint::Danger); }},
    {"tab", [](auto& l) { MakeKey(l, Paint::Tab); l.size.y = 62; l.letters.size = 23; l.letters.outlined = true; }},
    {"tile", [](auto& l) {
       // Begins as a key and then undoes much of it: icon above caption, and a fixed width of 104.
       MakeKey(l, Paint::Tile);
       l.way = FlowLayout::Way::Column;
       l.size = {104, 88};
       // Without this the 150 of a key would win over the width of 104.
       l.least.x = -1;
       l.pad = {6, 4};
       l.gap = 0;
       l.icon = 42;
       l.letters.size = 17;
     }},
    {"slim", [](auto& l) { l.size.y = 42; l.least.x = 96; l.pad.x = 12; l.icon = 24; l.letters.size = 19; }},
    {"round", [](auto& l) { MakeSquare(l, 40); l.round = true; }},

    {"column", [](auto& l) { l.way = FlowLayout::Way::Column; }},
    {"row", [](auto& l) { l.way = FlowLayout::Way::Row; l.gap = 12; }},
    {"across", [](auto& l) { l.way = FlowLayout::Way::Row; l.gap = 10; l.across = true; }},
    {"grid", [](auto& l) { l.way = FlowLayout::Way::Grid; l.gap = 10; }},
    {"stack", [](auto& l) { l.way = FlowLayout::Way::Stack; }},
    {"free", [](auto& l) { l.way = FlowLayout::Way::Free; }},
    {"tabs", [](auto& l) {
       // The directions stand above in the table and have acted already. So row with tabs stays a
       // row of free width, while tabs alone becomes a column 200 wide.
       l.way = l.way.value_or(FlowLayout::Way::Column);
       l.gap = 10;
       if (l.way == FlowLayout::Way::Column) l.size.x = 200;
     }},
    {"scroll", [](auto& l) { l.scrolls = true; }},
    {"center", [](auto& l) { l.centered = true; l.letters.across = 0.5f; }},
    {"middle", [](auto& l) { l.middle = true; }},
    {"end", [](auto& l) { l.toEnd = true; }},
    {"tight", [](auto& l) { l.gap = 2; l.middle = true; }},
    {"grow", [](auto& l) { l.grow += 1; if (l.paint == Paint::Portrait) l.size = {-1, -1}; }},
    {"cover", [](auto& l) { l.covers = true; }},
    {"held", [](auto& l) { l.held = true; }},
    {"hidden", [](auto& l) { l.hidden = true; }},

    {"topLeft", AnchorAt<0, 2>},    {"topMid", AnchorAt<1, 2>},    {"topRight", AnchorAt<2, 2>},
    {"midLeft", AnchorAt<0, 1>},    {"mid", AnchorAt<1, 1>},       {"midRight", AnchorAt<2, 1>},
    {"bottomLeft", AnchorAt<0, 0>}, {"bottomMid", AnchorAt<1, 0>}, {"bottomRight", AnchorAt<2, 0>},

    {"tiny", [](auto& l) { MakeSquare(l, 30); }},
    {"small", [](auto& l) { MakeSquare(l, 48); }},
    {"medium", [](auto& l) { MakeSquare(l, 76); }},
    {"large", [](auto& l) { MakeSquare(l, 148); }},
    {"narrow", [](auto& l) { l.size.x = 180; }},
    {"side", [](auto& l) { l.size.x = 300; }},

    {"light", [](auto& l) { l.letters.onDark = l.letters.outlined = true; }},
    {"title", [](auto& l) { SetLetters(l, 32, true); l.icon = 44; l.letters.outlined = l.letters.onDark; }},
    {"heading", [](auto& l) { SetLetters(l, 24, true); }},
    {"caption", [](auto& l) { SetLetters(l, 18, false); l.letters.tone = Tone::Soft; }},
    {"strong", [](auto& l) { l.letters.bold = true; }},
    {"good", [](auto& l) { SetTone(l, Tone::Good, Paint::Filled); }},
    {"bad", [](auto& l) { SetTone(l, Tone::Bad, Paint::FilledRed); }},
    {"gold", [](auto& l) { SetTone(l, Tone::Gold, Paint::FilledGold); }},
    {"blue", [](auto& l) { l.filling = Paint::FilledBlue; }},
    {"prose", [](auto& l) { l.letters.wraps = true; }},

    {"wide", ForTheBuilder},    {"tall", ForTheBuilder},    {"bare", ForTheBuilder},  {"window", ForTheBuilder},
    {"dialog", ForTheBuilder},  {"top", ForTheBuilder},     {"close", ForTheBuilder}, {"backdrop", ForTheBuilder},
    {"noClose", ForTheBuilder}, {"noCoins", ForTheBuilder}, {"oneOf", ForTheBuilder},  {"deck", ForTheBuilder},
};
// clang-format on
}

Color OutlineLook::Letters::Ink() const {
  using namespace theme;
  // Both arrays follow the order of Tone: Plain, Soft, Good, Bad, Gold. A new tone needs an entry
  // in each at the same place.
  static constexpr Color onLight[] = {theme::Ink, SoftInk, Good, Bad, Brass};
  static constexpr Color onNight[] = {Cream, SoftCream, PaleGood, PaleBad, Gold};
  const Tone seen = outlined && tone == Tone::Soft ? Tone::Plain : tone;  // a picture leaves no room for soft ones
  return (onDark ? onNight : onLight)[std::to_underlying(seen)];
}

void OutlineLook::SetPaint(theme::Paint value) {
  paint = value;
  const auto ground = theme::CoatOf(value).ground;
  // Such a paint keeps the letters handed down from above.
  if (ground == theme::Coat::Ground::Unchanged) return;
  // Tile is not among these, although MakeKey paints it too.
  const bool isButton =
      value == Paint::Primary || value == Paint::Secondary || value == Paint::Danger || value == Paint::Tab;
  // Everything not named here falls back to its default: size 20, plain tone, not bold, not
  // outlined. This is why the medal style paints first and sets its size of 26 afterwards.
  letters = {.onDark = ground == theme::Coat::Ground::Dark, .onButton = isButton};
}

std::optional<std::string_view> OutlineLook::Apply(std::vector<std::string_view> styles) {
  std::optional<std::string_view> unknown;
  // Pointers into the table, because their addresses carry the order that is needed below.
  std::vector<const Style*> known;
  for (const std::string_view name : styles) {
    const Style* style = std::ranges::find(allStyles, name, &Style::name);
    if (style != std::end(allStyles)) {
      known.push_back(style);
    } else if (!unknown) {
      // Only the first unknown name is reported; the known ones still take effect.
      unknown = name;
    }
  }
  // All point into one array, so sorting by address gives the order of the table. Whether slim or
  // primary is written first, primary sets the height to 52 and slim then lowers it to 42. A
  // repeated name is applied twice, and grow adds up: two of them make 2.
  std::ranges::sort(known);
  for (const Style* style : known) style->apply(*this);
  return unknown;
}
