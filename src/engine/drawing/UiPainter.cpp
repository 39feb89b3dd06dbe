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
  const auto pixel = [](float at) { return static_cast<int>(std::floor(std::clamp(at, -1e6f, 1e6f) + 0.5f)); };
  return {pixel(min.x), pixel(min.y), pixel(max.x), pixel(max.y)};
}
}

void UiPainter::Paint() {
  for (Canvas* canvas : DrawnCanvases()) {
    camera = canvas->PointerCamera();
    lastMask = nullptr;
    VisitGraphics(*canvas, [this](Graphic& graphic, const UiState& state) {
      if (IsDrawn(graphic, state)) Paint(graphic, state);
    });
  }
}

void UiPainter::PaintWorldTexts(Camera& seenBy) {
  camera = &seenBy;
  for (WorldText* text : WorldText::All()) {
    if (camera->Mask() >> text->node.Layer() & 1 && !CanvasOf(text->node)) Paint(*text, {});
  }
}

// As a button is that is pressed, or cannot be.
static Quads Darkened(Quads quads, float shade) {
  for (Quad& quad : quads) {
    for (Vertex& corner : quad.corners) {
      for (uint8_t* part : {&corner.color.r, &corner.color.g, &corner.color.b})
        *part = static_cast<uint8_t>(*part * shade);
    }
  }
  return quads;
}

void UiPainter::Paint(Graphic& graphic, const UiState& state) {
  const auto place = PlaceOf(graphic.Rect());
  const float pixelsPerUnit = place ? Length(place->up) : 0;
  if (pixelsPerUnit <= 0) return;
  const PixelArea clip = ClipOf(state);
  const Quads* shown = &graphic.Shown(pixelsPerUnit);
  Quads cut;
  if (graphic.Shade() < 1) shown = &(cut = Darkened(*shown, graphic.Shade()));
  for (const Rect* mask : turnedMasks) {
    std::array<Vec2, 4> figure;
    std::ranges::transform(mask->Corners(), figure.begin(), [&](Vec3 at) { return graphic.Rect().FromWorld(at); });
    shown = &(cut = CutQuads(*shown, figure));
  }
  painter.Add(*shown, *place, clip, state.alpha);
}

std::optional<Placement> UiPainter::PlaceOf(const Rect& rect) const {
  const Mat4& world = rect.node.ToWorldMatrix();
  const auto height = static_cast<float>(screen.bottom);
  const auto flipped = [height](Vec2 at) { return Vec2{at.x, height - at.y}; };
  const Vec3 origin = world.columns[3].XYZ(), right = world.columns[0].XYZ(), up = world.columns[1].XYZ();
  if (!camera) return Placement{flipped(origin.XY()), {right.x, -right.y}, {up.x, -up.y}};

  // Over the whole rectangle, so that rounding weighs little.
  const Vec2 size{std::max(rect.Size().x, 1.f), std::max(rect.Size().y, 1.f)};
  const Vec3 from = camera->WorldToScreen(origin);
  if (from.z <= camera->Near()) return {};
  const Vec2 start = flipped(from.XY());
  return Placement{start, (flipped(camera->WorldToScreen(origin + right * size.x).XY()) - start) / size.x,
                   (flipped(camera->WorldToScreen(origin + up * size.y).XY()) - start) / size.y};
}

PixelArea UiPainter::ClipOf(const UiState& state) {
  if (state.mask && state.mask == lastMask) return lastClip;
  turnedMasks.clear();
  PixelArea clip = screen;
  for (const UiState* outer = &state; outer && outer->mask; outer = outer->outer) {
    const auto place = PlaceOf(*outer->mask);
    clip = place ? clip.Within(Around(*outer->mask, *place)) : PixelArea{};
    if (place && std::abs(place->right.y) + std::abs(place->up.x) > 0.001f) turnedMasks.push_back(outer->mask);
  }
  lastMask = state.mask;
  return lastClip = clip;
}
