#pragma once
#include "engine/drawing/Painter.h"

class Camera;
class Canvas;
class Graphic;
class Node;
class Rect;
struct UiState;

// Paints what canvases show on a picture of that height, as a camera sees it. Without one a world unit is a pixel.
class UiPainter {
 public:
  UiPainter(Gpu& gpu, const Camera* camera, const PixelArea& whole, int height)
      : painter(gpu, whole), camera(camera), whole(whole), height(static_cast<float>(height)) {}

  // `passed` hears of each node in its turn among the graphics.
  void Paint(Canvas& canvas, const std::function<void(const Node&)>& passed = {});
  void PaintWorldTexts();  // those on no canvas
  void Flush() { painter.Flush(); }

 private:
  void Paint(Graphic& graphic, const UiState& state);
  Mat4 ToPixels() const;
  std::optional<Placement> PlaceOf(const Rect& rect) const;  // none: behind the camera
  float Sharpness(const Placement& place) const;
  PixelArea ClipOf(const UiState& state);

  Painter painter;
  const Camera* camera;
  const PixelArea whole;
  const float height;
  const Mat4 toPixels = ToPixels();
  float usualSharpness = 1;        // pixels for each unit of the canvas, where nothing is scaled
  const Rect* lastMask = nullptr;  // neighbours share theirs
  PixelArea lastClip;
  std::vector<const Rect*> turnedMasks;  // among those behind that clip, which is only their upright outline
};
