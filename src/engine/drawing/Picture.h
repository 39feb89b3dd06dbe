#pragma once
#include "base/maths/Color.h"

// Pixels in rows from the top, their colours multiplied by their alpha, as drawing wants them.
struct Picture {
  int width = 0, height = 0;
  std::vector<Color32> pixels;

  Picture() = default;
  Picture(int width, int height, Color32 color = {})
      : width(width), height(height), pixels(size_t(width) * size_t(height), color) {}

  Color32& At(int x, int y) { return pixels[size_t(y) * size_t(width) + size_t(x)]; }
  Color32 At(int x, int y) const { return pixels[size_t(y) * size_t(width) + size_t(x)]; }
};
