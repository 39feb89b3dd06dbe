#pragma once
#include "engine/gpu/Gpu.h"

class Material;

// While one of these lives, cameras draw. At other times they only make their calls, and nothing touches the GPU.
class RealDrawing {
 public:
  static RealDrawing* Now() { return now; }

  RealDrawing(Gpu& gpu, RenderTexture* screen = nullptr) : gpu(gpu), screen(screen), outer(std::exchange(now, this)) {}
  RealDrawing(const RealDrawing&) = delete;
  ~RealDrawing() { now = outer; }

  Gpu& gpu;
  RenderTexture* const screen;  // none while only textures are drawn

 private:
  static inline RealDrawing* now = nullptr;
  RealDrawing* outer;
};

Gpu* GpuOrError();  // the current one; none after an error line, which comes once

// Fills the viewport that the GPU aims at with a picture, through a pass of a material.
void PaintThrough(Gpu& gpu, const std::shared_ptr<const Surface>& from, const Material* material = nullptr,
                  int pass = 0);
