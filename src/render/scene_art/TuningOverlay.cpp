/*
 * Makes a canvas that sorts above others on the UI layer, and places parts on it by pixels.
 */
#include "render/scene_art/TuningOverlay.h"

TuningOverlay::TuningOverlay() : canvas(MakeNode("TuningOverlay")) {
  canvas->SetLayer(layers::UI);
  canvas->Add<Canvas>().SetSortOrder(std::numeric_limits<int16_t>::max());
}

void TuningOverlay::Place(Node& part, const Area& pixels) {
  auto& rect = part.GetOrAdd<Rect>();
  rect.SetAnchors(Vec2::up, Vec2::up);
  rect.SetPivot(Vec2::up);
  rect.SetSizeDelta(pixels.Size());
  // Pixels count downwards from the upper left corner but the layout counts upwards, so y 20
  // becomes -20.
  rect.SetAnchored({pixels.x, -pixels.y});
}
