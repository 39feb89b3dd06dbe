/*
 * Draws the prize wheel from coloured quads instead of pictures: the disc, the lit field and the
 * pointer. The disc and the field share AddWedge and the same radii and angle, so a lit field
 * covers exactly one field of the disc.
 */
#include "features/mini_games/turntable/TurnWheelLook.h"

#include "engine/widgets/Theme.h"

static Class<TurnWheelDisc> turnWheelDiscEntry{"TurnWheelDisc"};
static Class<TurnWheelField> turnWheelFieldEntry{"TurnWheelField"};
static Class<TurnWheelPointer> turnWheelPointerEntry{"TurnWheelPointer"};

namespace {
constexpr float wheelRadius = 282, hubRadius = 112, fieldAngle = 30;

// From the top, with the clock.
Vec2 OnCircle(float degrees, float radius) {
  // Sine gives x and cosine y, so 0 degrees is straight up and 90 is to the right.
  return Vec2{std::sin(ToRadians(degrees)), std::cos(ToRadians(degrees))} * radius;
}

void AddWedge(Quads& quads, Vec2 middle, float from, float to, float radius, const Color& heart, const Color& rim,
              float inner = 0) {
  // A wedge of 30 degrees becomes five quads of 6 degrees each, which makes its rim look round.
  // With an inner radius of 0 the two inner corners meet in the middle.
  constexpr int pieces = 5;
  const float step = (to - from) / pieces;
  for (int i = 0; i < pieces; ++i) {
    const float begin = from + step * static_cast<float>(i);
    auto& corners = quads.Add(middle, middle, Color32(heart)).corners;
    corners[0].position = middle + OnCircle(begin, radius);
    corners[1].position = middle + OnCircle(begin + step, radius);
    corners[2].position = middle + OnCircle(begin + step, inner);
    corners[3].position = middle + OnCircle(begin, inner);
    corners[0].color = corners[1].color = Color32(rim);
  }
}
}

void TurnWheelDisc::Fill(Quads& quads) {
  const Vec2 middle = Rect().Area().Center();
  const auto ring = [&](float radius, const ::Color& color) {
    for (int i = 0; i < 12; ++i) {
      const float at = fieldAngle * static_cast<float>(i);
      AddWedge(quads, middle, at, at + fieldAngle, radius, color, color);
    }
  };
  // Goes from the back to the front, each ring smaller than the last: radius 292, then 288, leaves
  // a dark edge 4 wide around the amber one.
  ring(wheelRadius + 10, theme::DarkWood);
  ring(wheelRadius + 6, theme::Amber);
  for (int i = 0; i < 12; ++i) {
    // Half a field back, so that field 0 spans -15 to 15 degrees and has its middle at the top.
    const float at = fieldAngle * (static_cast<float>(i) - 0.5f);
    const bool isEven = i % 2 == 0;
    AddWedge(quads, middle, at, at + fieldAngle, wheelRadius, isEven ? theme::Sand : theme::Sky,
             isEven ? theme::Parchment : theme::Lagoon);
  }
  ring(hubRadius, theme::Brass);
  ring(hubRadius - 6, theme::Paper);
}

void TurnWheelField::Fill(Quads& quads) {
  // The wheel's middle lies toMiddle below this node, so the wedge is drawn around a point outside
  // its own centre.
  const Vec2 middle = Rect().Area().Center() - Vec2{0, toMiddle};
  AddWedge(quads, middle, -fieldAngle / 2, fieldAngle / 2, wheelRadius, theme::Haze, theme::Gold, hubRadius);
}

void TurnWheelPointer::Fill(Quads& quads) {
  constexpr float length = 104, half = 20, heart = 30;
  const Vec2 middle = Rect().Area().Center(), tip = middle + Vec2{0, length}, tail = middle - Vec2{0, heart};
  for (const float side : {-half, half}) {
    const Color32 color(side < 0 ? theme::Bad : theme::Bad * 0.75f);
    const Vec2 hip = middle + Vec2{side, 0};
    // Each half is a triangle, so the tail is given twice to fill the four corners.
    quads.Add(Quad{{{{tip, {}, color}, {hip, {}, color}, {tail, {}, color}, {tail, {}, color}}}, {}});
  }
}
