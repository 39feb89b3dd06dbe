#pragma once
#include "engine/drawing/Painter.h"

class Camera;
class Graphic;
class Rect;
struct UiState;

// Adds all that the canvases show to a picture, the hindmost first.
class UiPainter {
 public:
  explicit UiPainter(Painter& painter, int width, int height) : painter(painter), screen{0, 0, width, height} {}
  void Paint();
  void PaintWorldTexts(Camera& camera);  // those on no canvas

 private:
  void Paint(Graphic& graphic, const UiState& state);
  std::optional<Placement> PlaceOf(const Rect& rect) const;  // none: behind the camera
  PixelArea ClipOf(const UiState& state);

  Painter& painter;
  const PixelArea screen;
  Camera* camera = nullptr;        // of the canvas that is painted; none: a world unit is a pixel
  const Rect* lastMask = nullptr;  // neighbours share theirs
  PixelArea lastClip;
  std::vector<const Rect*> turnedMasks;  // among those behind that clip, which is only their upright outline
};
