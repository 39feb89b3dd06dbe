/*
 * Finds the graphics under a point of the screen, the foremost first. Canvases are gone through
 * against their drawing order, and so are the graphics within each.
 */
#include "engine/cameras/Camera.h"
#include "engine/input/Input.h"
#include "engine/input/Presses.h"
#include "engine/widgets/DrawingOrder.h"

std::vector<UiHit> HitAll(Vec2 point, const Canvas& canvas) {
  Camera* camera = const_cast<Canvas&>(canvas).PointerCamera();
  // There may be no such point in the world, and then nothing is hit.
  const auto world = ScreenToWorld(*canvas.node.rect, point, camera);
  std::vector<UiHit> hits;
  if (!world) return hits;
  VisitGraphics(canvas, [&](Graphic& graphic, const UiState& state) {
    if (!graphic.TakesPointer() || !state.takesPointer) return;
    // The point must lie in the graphic's own rectangle, measured in its local space, and also
    // where the state handed down to it shows anything.
    if (!graphic.Rect().Area().Contains(graphic.Rect().FromWorld(*world)) || !state.Shows(*world)) return;
    hits.push_back({graphic.node, *world, camera});
  });
  // Graphics are visited in the order they are drawn, so the last one lies on top.
  std::ranges::reverse(hits);
  return hits;
}

std::vector<UiHit> HitAll(Vec2 point) {
  std::vector<UiHit> all;
  for (const Canvas* canvas : DrawnCanvases() | std::views::reverse) {
    std::ranges::move(HitAll(point, *canvas), std::back_inserter(all));
  }
  return all;
}

UiHit HitFirst(Vec2 point) {
  for (const Canvas* canvas : DrawnCanvases() | std::views::reverse) {
    const auto hits = HitAll(point, *canvas);
    // Stops at the first canvas with a hit, so those behind it are not searched.
    if (!hits.empty()) return hits.front();
  }
  return {};
}
