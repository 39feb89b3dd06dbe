#include "engine/looks/Trail.h"

#include "base/Clock.h"
#include "engine/looks/Sheet.h"
#include "engine/looks/Speck.h"
#include "engine/templates/Class.h"

static Class<Trail> trail{"Trail"};

void Trail::OnLateFrame() {
  constexpr float leastStep = 0.02f;
  const double now = TheClock().time;
  while (!marks.empty() && now - marks.back().time > seconds) marks.pop_back();
  const Vec3 at = node.Position();
  if (draws && (marks.empty() || Distance(marks.front().at, at) > leastStep)) marks.push_front({at, now});
}

void Trail::OnDisable() {
  Renderer::OnDisable();
  Clear();
}

Box Trail::Reach() const {
  const Vec3 width = Vec3::one * std::max<float>(startWidth, endWidth);
  Box reach = Box::Around(node.Position(), width);
  for (const Mark& mark : marks) reach = reach.With(Box::Around(mark.at, width));
  return reach;
}

void Trail::Fill(Sheet& sheet) const {
  std::vector<Sheet::BandPoint> points;
  for (const Mark& mark : marks) {
    const float age = seconds > 0 ? static_cast<float>(TheClock().time - mark.time) / seconds : 1;
    points.push_back({mark.at, Lerp(startWidth, endWidth, age), Lerp(*startColor, *endColor, age)});
  }
  sheet.picture = PictureOf(Speck::Band);
  sheet.glow = glow;
  sheet.AddBand(points);
}
