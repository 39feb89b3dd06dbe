#include "features/maps/SeaChart.h"

#include "engine/templates/Class.h"
#include "engine/widgets/Theme.h"
#include "ui/kit/Glyphs.h"

static Class<SeaChart> seaChartEntry{"SeaChart"};

namespace {
const Color water = theme::Rgb(0xBFD8CC), ink = theme::DarkWood;

Color32 Inked(float strength) { return Color32(ink * strength); }

void Stroke(Quads& quads, Vec2 from, Vec2 to, float width, const Color32& color) {
  const Vec2 way = Normalize(to - from), side = Vec2{-way.y, way.x} * (width / 2);
  quads.Add(
      Quad{{{{from + side, {}, color}, {to + side, {}, color}, {to - side, {}, color}, {from - side, {}, color}}}, {}});
}

void Paper(Quads& quads, const Area& all) {
  constexpr float margin = 26;
  quads.Add({all.x, all.y}, all.Max(), Color32(theme::Parchment));
  const Vec2 low{all.x + margin, all.y + margin}, high = all.Max() - Vec2{margin, margin};
  for (Vertex& corner : quads.Add(low, high, {}).corners)
    corner.color = Color32(Lerp(water, theme::Parchment, corner.position.y > low.y ? 0.1f : 0.45f));
  for (const float inset : {0.f, 6.f}) {
    const Vec2 a = low - Vec2{inset, inset}, c = high + Vec2{inset, inset};
    for (const auto& [from, to] :
         {std::pair{a, Vec2{c.x, a.y}}, {Vec2{c.x, a.y}, c}, {c, Vec2{a.x, c.y}}, {Vec2{a.x, c.y}, a}})
      Stroke(quads, from, to, 2, Inked(0.6f));
  }
}

// Lines of one course lead from the rose to the edges.
void Rose(Quads& quads, Vec2 middle, const Area& all) {
  constexpr int courses = 16;
  constexpr float size = 62;
  for (int course = 0; course < courses; ++course) {
    const float angle = 2 * std::numbers::pi_v<float> * course / courses;
    const Vec2 way{std::sin(angle), std::cos(angle)}, side{way.y, -way.x};
    const float reach = std::min(way.x == 0 ? 1e6f : ((way.x > 0 ? all.Max().x : all.x) - middle.x) / way.x,
                                 way.y == 0 ? 1e6f : ((way.y > 0 ? all.Max().y : all.y) - middle.y) / way.y);
    Stroke(quads, middle + way * size, middle + way * (reach - 30), 1, Inked(0.13f));
    if (course % 2 == 1) continue;
    const float length = course % 4 == 0 ? size : size * 0.62f;
    const Vec2 tip = middle + way * length, waist = middle + way * (length * 0.22f);
    for (const float half : {-1.f, 1.f}) {
      const Color32 color = half < 0 ? Color32(theme::Brass) : Color32(theme::Cream);
      const Vec2 hip = waist + side * (half * length * 0.16f);
      quads.Add(Quad{{{{middle, {}, color}, {hip, {}, color}, {tip, {}, color}, {tip, {}, color}}}, {}});
    }
  }
}

void Creature(Quads& quads, std::string_view name, Vec2 middle, float size) {
  const auto glyph = glyphs::OfWord(name);
  if (!glyph) return;
  const Vec2 half{size / 2, size / 2};
  quads.Add(middle - half, middle + half, Color32(theme::Parchment.WithAlpha(1) * 0.55f), glyph->texture);
}
}

void SeaChart::SetRoute(std::vector<Vec2> islands) {
  route = std::move(islands);
  MarkVertices();
}

// A course bends a little, as the wind wills.
Vec2 SeaChart::OnCourse(size_t leg, float part) const {
  const Vec2 from = route.at(leg), way = route.at(leg + 1) - from;
  const Vec2 side = Vec2{-way.y, way.x} * (leg % 2 == 0 ? -0.12f : 0.12f);
  return from + way * part + side * (4 * part * (1 - part));
}

std::vector<Vec3> SeaChart::Leg(size_t number) const {
  constexpr int steps = 16;
  std::vector<Vec3> points;
  for (int step = 0; step <= steps; ++step) {
    const Vec2 point = OnCourse(number, static_cast<float>(step) / steps);
    points.push_back({point.x, point.y, 0});
  }
  return points;
}

void SeaChart::Course(Quads& quads, size_t leg) const {
  constexpr int dashes = 15;
  const Vec2 middle = Rect().Area().Center();
  for (int dash = 2; dash < dashes - 1; ++dash) {
    const float part = static_cast<float>(dash) / dashes;
    Stroke(quads, middle + OnCourse(leg, part), middle + OnCourse(leg, part + 0.55f / dashes), 4,
           Color32(theme::Bad * 0.75f));
  }
}

void SeaChart::Fill(Quads& quads) {
  const Area all = Rect().Area();
  Paper(quads, all);
  Rose(quads, {all.x + 110, all.Max().y - 110}, all);
  static constexpr std::string_view creatures[] = {"kraken", "🐳", "⛵", "dragon"};
  for (int i = 0; i < 4; ++i) {
    const float x = all.x + all.width * (static_cast<float>(i) + 0.62f) / 4;
    Creature(quads, creatures[i], {x, i % 2 == 0 ? all.y + 74 : all.Max().y - 74}, 64);
  }
  for (size_t leg = 0; leg + 1 < route.size(); ++leg) Course(quads, leg);
}
