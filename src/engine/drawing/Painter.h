#pragma once
#include "engine/drawing/Placement.h"
#include "engine/drawing/Quads.h"
#include "engine/gpu/Gpu.h"

class Material;

// Blends quads onto what the GPU aims at, in the order in which they were added and in as few draws as their
// pictures allow. Nothing else may be drawn between `Add` and `Flush`.
class Painter {
 public:
  struct Look {
    float alpha = 1, shade = 1;
    const Material* material = nullptr;
  };

  // `whole` is the area, y down, that fills the viewport. A software driver pays for each picture of a draw at every
  // pixel, so it gets one at a time.
  Painter(Gpu& gpu, const PixelArea& whole) : Painter(gpu, whole, !gpu.IsSoftware()) {}
  Painter(Gpu& gpu, const PixelArea& whole, bool manyPictures);

  void Add(const Quads& quads, const Placement& place, const PixelArea& clip, const Look& look);
  void Flush();

 private:
  struct Corner {
    Vec2 at, uv;
    Vec4 clip;
    Vec4 inside;  // the part of the picture that may be read: none of its neighbours shine in
    Color32 color;
    float picture;  // its number in this draw; -1: plain colour
  };

  int NumberOf(const std::shared_ptr<const Surface>& picture);

  Gpu& gpu;
  const PixelArea whole;
  const size_t mostPictures;
  std::vector<Corner> corners;
  std::vector<std::shared_ptr<const Surface>> pictures;
  const Material* material = nullptr;
};
