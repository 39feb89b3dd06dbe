/*
 * Draws six ratings as a hexagon whose corners glide to new values. New ratings go into wanted,
 * while Fill draws shown, and OnFrame moves one towards the other and asks for a redraw as long as
 * they differ.
 */
#include "features/heroes/info/HeroPropertyGraph.h"

#include "base/Cells.h"
#include "base/Clock.h"
#include "engine/widgets/Theme.h"

static Class<HeroPropertyGraph> heroPropertyGraphEntry{"HeroPropertyGraph"};

static constexpr std::array<float, 6> wholeGraph{1, 1, 1, 1, 1, 1};

void HeroPropertyGraph::UpdateValue(float range, float assist, float control, float breaking, float survival,
                                    float damage) {
  wanted = {range, assist, control, breaking, survival, damage};
  // Keeps the corners within the frame, whatever the table holds.
  for (float& radius : wanted) radius = Clamp01(radius);
}

bool HeroPropertyGraph::Show(std::string_view cell) {
  const auto values = Numbers<float>(cell);
  // An empty cell leaves the graph as it is and still counts as a success; any other count than
  // six is a failure.
  if (values.size() != wanted.size()) return cell.empty();
  UpdateValue(values[0], values[1], values[2], values[3], values[4], values[5]);
  return true;
}

void HeroPropertyGraph::OnFrame() {
  constexpr float pace = 15;
  if (shown == wanted) return;
  for (size_t i = 0; i < shown.size(); ++i) {
    // A frame of 0.02 seconds closes 0.3 of the gap. The cap at 1 keeps a long frame from
    // overshooting.
    shown[i] = Lerp(shown[i], wanted[i], std::min(pace * TheClock().delta, 1.f));
    // Gliding by a share of the gap may never quite arrive; the snap makes both sides equal, which
    // ends the redraws.
    if (std::abs(shown[i] - wanted[i]) < 0.002f) shown[i] = wanted[i];
  }
  MarkVertices();
}

// The first corner is at the upper left, the others follow against the clock.
static void AddHexagon(Quads& quads, Vec2 middle, float size, const std::array<float, 6>& radii, const Color32& rim,
                       const Color32& heart) {
  const auto corner = [&](size_t i) {
    // Corner 0 lies at 120 degrees, corner 1 at 180. The remainder turns corner 6 back into corner
    // 0, which closes the last triangle.
    const float angle = ToRadians(120 + 60 * static_cast<float>(i % 6));
    return middle + Vec2{std::cos(angle), std::sin(angle)} * (size * radii[i % 6]);
  };
  for (size_t i = 0; i < radii.size(); ++i) {  // a triangle each
    // The quad starts with all its corners in the middle. Moving two of them out leaves a
    // triangle, coloured from heart in the middle to rim at the edge.
    auto& corners = quads.Add(middle, middle, heart).corners;
    corners[0].position = corner(i);
    corners[1].position = corner(i + 1);
    corners[0].color = corners[1].color = rim;
  }
}

void HeroPropertyGraph::Fill(Quads& quads) {
  const Area area = Rect().Area();
  // Half the shorter side, so the hexagon fits: an area of 200 by 100 gives 50.
  const float size = std::min(area.width, area.height) / 2;
  AddHexagon(quads, area.Center(), size, wholeGraph, Color32(theme::Rope), Color32(theme::Parchment));
  // Drawn over the first hexagon, so the order counts. At a size of 50 this one reaches 48 and
  // leaves a border of 2; the ratings share that scale, so a full one touches the border.
  AddHexagon(quads, area.Center(), size * 0.96f, wholeGraph, Color32(theme::Sand), Color32(theme::Paper));
  AddHexagon(quads, area.Center(), size * 0.96f, shown, Color32(theme::Amber), Color32(theme::Gold));
}
