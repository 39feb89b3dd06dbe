/*
 * Walks the graphics of a canvas, or the texts on none, and hands their quads to a `Painter`. Each
 * graphic is placed in pixels first, which also settles how sharp it has to be; then it is clipped
 * by its masks and added. Upright masks need only a pixel rectangle, while turned ones also cut
 * the quads themselves. The last mask's clip is remembered for the graphics that follow. Nothing
 * is certain to be drawn before `Flush`.
 */
#include "engine/drawing/UiPainter.h"

#include "engine/cameras/Camera.h"
#include "engine/drawing/CutQuads.h"
#include "engine/text/RichText.h"
#include "engine/widgets/DrawingOrder.h"

namespace {
// Whole pixels around a rectangle; exact while it is not turned.
PixelArea Around(const Rect& rect, const Placement& place) {
  const Area area = rect.Area();
  Vec2 min = place.At(area.Min()), max = min;
  for (const Vec2 corner : {area.Max(), Vec2{area.x, area.Max().y}, Vec2{area.Max().x, area.y}}) {
    const Vec2 at = place.At(corner);
    min = {std::min(min.x, at.x), std::min(min.y, at.y)};
    max = {std::max(max.x, at.x), std::max(max.y, at.y)};
  }
  // The clamp keeps huge values within what an int can hold. Halves go up: 12.5 becomes 13.
  const auto pixel = [](float at) { return static_cast<int>(std::floor(std::clamp(at, -1e6f, 1e6f) + 0.5f)); };
  return {pixel(min.x), pixel(min.y), pixel(max.x), pixel(max.y)};
}
}

void UiPainter::Paint(Canvas& canvas, const std::function<void(const Node&)>& passed) {
  struct Visitor {
    UiPainter& painter;
    const std::function<void(const Node&)>& passed;

    void operator()(Graphic& graphic, const UiState& state) {
      if (IsDrawn(graphic, state)) painter.Paint(graphic, state);
    }
    void operator()(const Node& node) {
      if (passed) passed(node);
    }
  };
  // Forgets the last canvas's clip, as masks are told apart by their address alone.
  lastMask = nullptr;
  usualSharpness = canvas.Root().Scale();
  VisitGraphics(canvas, Visitor{*this, passed});
}

void UiPainter::PaintWorldTexts() {
  usualSharpness = 1;
  for (WorldText* text : WorldText::All()) {
    // This reads the camera, so the painter must have been given one.
    if (camera->Sees(text->node.Layer()) && !CanvasOf(text->node)) Paint(*text, {});
  }
}

void UiPainter::Paint(Graphic& graphic, const UiState& state) {
  const auto place = PlaceOf(graphic.Rect());
  const float pixelsPerUnit = place ? Sharpness(*place) : 0;
  // Put this way round, the test also turns away a sharpness that is not a number.
  if (!(pixelsPerUnit > 0)) return;
  const PixelArea clip = ClipOf(state);
  const Quads* shown = &graphic.Shown(pixelsPerUnit);
  // `cut` lives outside the loop because `shown` points to it afterwards; each further mask cuts
  // what the one before left.
  Quads cut;
  for (const Rect* mask : turnedMasks) {
    std::array<Vec2, 4> figure;
    std::ranges::transform(mask->Corners(), figure.begin(), [&](Vec3 at) { return graphic.Rect().FromWorld(at); });
    shown = &(cut = CutQuads(*shown, figure));
  }
  painter.Add(*shown, *place, clip, {state.alpha, graphic.Shade(), graphic.Material().get()});
}

// Takes the world to pixels from the top left, once divided by w.
Mat4 UiPainter::ToPixels() const {
  // This runs while the members are being set up and may read only those declared before
  // `toPixels`. It turns y over: at height 720, y 700 becomes 20.
  const Mat4 downward = Mat4::Pose({0, height, 0}, Quat::identity, {1, -1, 1});
  if (!camera) return downward;
  const Area area = camera->PixelArea();
  const Mat4 viewport =
      Mat4::Pose({area.Center().x, area.Center().y, 0}, Quat::identity, {area.width / 2, area.height / 2, 1});
  return downward * viewport * camera->Projection() * camera->View();
}

std::optional<Placement> UiPainter::PlaceOf(const Rect& rect) const {
  const Mat4& world = rect.node.ToWorldMatrix();
  const Vec4 origin = toPixels * world.columns[3];
  // Besides what is behind the camera, an origin beyond the near or far plane gives no place.
  if (camera && (origin.w <= 0 || std::abs(origin.z) > origin.w)) return {};
  const Vec2 start = Vec2{origin.x, origin.y} / origin.w;
  const auto way = [&](const Vec4& axis) {
    const Vec4 step = toPixels * axis;
    // The slope of the perspective division at the origin: a step also changes w, and `start *
    // step.w` takes that into account. Away from the origin it is an approximation.
    return (Vec2{step.x, step.y} - start * step.w) / origin.w;
  };
  return Placement{start, way(world.columns[0]), way(world.columns[1])};
}

// What swells, or is seen in perspective, changes its size a little in each frame, and letters would be made anew each
// time.
float UiPainter::Sharpness(const Placement& place) const {
  const float ratio = Length(place.up) / usualSharpness;
  if (!(ratio > 0 && std::isfinite(ratio))) return 0;
  constexpr float stepsToDouble = 6;
  // Rounds to sixths of a doubling: a ratio of 1.1 is 0.83 steps, becomes 1, and gives about 1.12.
  return usualSharpness * std::exp2(std::round(std::log2(ratio) * stepsToDouble) / stepsToDouble);
}

PixelArea UiPainter::ClipOf(const UiState& state) {
  // `turnedMasks` still belongs to this mask as well, so both are reused together.
  if (state.mask && state.mask == lastMask) return lastClip;
  turnedMasks.clear();
  PixelArea clip = whole;
  for (const UiState* outer = &state; outer && outer->mask; outer = outer->outer) {
    const auto place = PlaceOf(*outer->mask);
    // A mask without a place empties the clip, and masks further out cannot fill it again.
    clip = place ? clip.Within(Around(*outer->mask, *place)) : PixelArea{};
    if (place && std::abs(place->right.y) + std::abs(place->up.x) > 0.001f) turnedMasks.push_back(outer->mask);
  }
  lastMask = state.mask;
  return lastClip = clip;
}
