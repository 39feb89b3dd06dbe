/*
 * Draws a page that bends as it turns, textured with a picture of the screen. Turn stores the
 * picture and the part of it under the leaf, and sets the clock to zero; each frame then advances
 * the clock and asks for new vertices until the time is up. Fill builds the leaf from narrow
 * strips, each starting where the last one ended, with a slope from AngleAt.
 */
#include "features/biography/TurningLeaf.h"

#include "base/Clock.h"
#include "engine/cameras/Camera.h"

static Class<TurningLeaf> turningLeafEntry{"TurningLeaf"};

Area TurningLeaf::GetWorldUV(const ::Rect& rect) {
  const Node* ui = FindTag("UICamera");
  const Camera* camera = ui ? ui->Get<Camera>() : nullptr;
  // Without the camera the area is empty.
  if (!camera) return {};
  const auto corners = rect.Corners();
  const Vec2 from = camera->WorldToViewport(corners[0]).XY(), to = camera->WorldToViewport(corners[2]).XY();
  return {from.x, from.y, to.x - from.x, to.y - from.y};
}

void TurningLeaf::Turn(std::shared_ptr<const Surface> screen, bool forward) {
  picture = std::move(screen);
  uv = GetWorldUV(Rect());
  isForward = forward;
  time = 0;
  MarkVertices();
}

void TurningLeaf::OnFrame() {
  if (time >= turnPageTime) return;
  // The step that passes turnPageTime still marks the vertices, so the final, flat position is
  // drawn as well.
  time += TheClock().delta;
  MarkVertices();
}

// The outer edge is lifted first, and the rest of the leaf follows it.
float TurningLeaf::AngleAt(float turned, float fromSpine) {
  // The outer edge moves during the first two thirds of the turn, the spine during the last two.
  // Half way, at is 0.75 at the edge and 0.25 at the spine, which the smoothing makes about 152
  // and 28 degrees.
  constexpr float lead = 0.5f;
  const float at = Clamp01(turned * (1 + lead) - lead * (1 - fromSpine));
  return at * at * (3 - 2 * at) * ToRadians(180);
}

void TurningLeaf::Fill(Quads& quads) {
  constexpr int strips = 20;
  constexpr float nearer = 0.12f;  // how much larger it is while it stands upright
  const Area area = Rect().Area();
  const float step = area.width / strips, uvStep = uv.width / strips, middle = area.y + area.height / 2;
  const float done = Clamp01(time / turnPageTime), turned = isForward ? done : 1 - done;

  const auto corner = [&](Vec2 place, bool isTop, float u, const Color32& color) {
    // Height above the page stands in for perspective: a point as high as the leaf is wide gets
    // 1.12 times the height, a flat one none extra.
    const float half = area.height / 2 * (1 + nearer * place.y / area.width);
    return Vertex{
        {area.x + place.x, isTop ? middle + half : middle - half}, {u, isTop ? uv.y + uv.height : uv.y}, color};
  };
  Vec2 from;  // the strip's place beside the spine, and above the page
  for (int i = 0; i < strips; ++i) {
    const float angle = AngleAt(turned, (static_cast<float>(i) + 0.5f) / strips);
    // Each strip keeps its length whatever its slope, so the leaf bends without stretching.
    const Vec2 to = from + Vec2{std::cos(angle), std::sin(angle)} * step;
    const float side = std::cos(angle) > 0 ? 1 : -1;  // the back carries what the left page shows
    // Past upright, u runs left from the spine instead of right. With uv.x 0.5 and uvStep 0.02,
    // strip 5 spans 0.60 to 0.62 on the front and 0.40 to 0.38 on the back.
    const float u = uv.x + side * uvStep * static_cast<float>(i), nextU = u + side * uvStep;
    // Flat strips have full light, upright ones 0.7.
    const float light = 0.7f + 0.3f * std::abs(std::cos(angle));
    const Color32 color(::Color{light, light, light, 1});
    quads.Add({{corner(from, true, u, color), corner(to, true, nextU, color), corner(to, false, nextU, color),
                corner(from, false, u, color)},
               picture});
    from = to;
  }
}
