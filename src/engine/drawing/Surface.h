#pragma once
#include "base/maths/Color.h"

struct Picture;

// What drawing reads and writes: rows from the top, colours multiplied by their alpha.
struct Surface {
  int width = 0, height = 0;
  std::vector<Color32> pixels;

  Surface() = default;
  Surface(int width, int height, const Color32& color = {0, 0, 0, 0})
      : width(width), height(height), pixels(size_t(width) * size_t(height), color) {}
  explicit Surface(const Picture& picture);
  Picture ToPicture() const;

  Color32& At(int x, int y) { return pixels[size_t(y) * size_t(width) + size_t(x)]; }
  const Color32& At(int x, int y) const { return pixels[size_t(y) * size_t(width) + size_t(x)]; }
};
