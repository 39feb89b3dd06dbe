/*
 * Paints quads on a texture and reads the result back. Begin comes first, since painter is empty
 * until then and manyPictures is read there; Finish hands out a reference that the next Finish
 * overwrites.
 */
#pragma once
#include "engine/drawing/Painter.h"

// Quads painted on a picture of their own.
class Easel {
 public:
  bool manyPictures = false;

  void Begin(int width, int height, const Color32& background) {
    target.Make(width, height);
    gpu.Aim(target);
    gpu.Clear(false, background);
    painter.emplace(gpu, PixelArea{0, 0, width, height}, manyPictures);
  }
  void Add(const Quads& quads, const Placement& place, const PixelArea& clip, float alpha = 1) {
    painter->Add(quads, place, clip, {alpha});
  }
  const Surface& Finish() {
    painter->Flush();
    return shown = gpu.Read(target);
  }

  Gpu& gpu = *Gpu::Current().value();

 private:
  RenderTexture target{1, 1};
  std::optional<Painter> painter;
  Surface shown;
};
