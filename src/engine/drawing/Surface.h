#pragma once
#include <functional>
#include <vector>

#include "base/maths/Color.h"
#include "engine/drawing/Identity.h"

struct Picture;
struct RenderTexture;

// A picture as drawing reads it: rows from the top, colours multiplied by their alpha.
struct Surface {
  int width = 0, height = 0;
  std::vector<Color32> pixels;

  // Makes the picture when it is first to be shown, so that one which nobody looks at costs nothing. It runs once,
  // between frames, and may make nodes and call `Photograph`.
  mutable std::function<void(Surface&)> paintLater;

  Identity id;
  int revision = 0;  // count it up after changing pixels that may have been shown

  Surface() = default;
  Surface(int width, int height, const Color32& color = {0, 0, 0, 0})
      : width(width), height(height), pixels(size_t(width) * size_t(height), color) {}
  explicit Surface(const Picture& picture);
  Surface(const Surface&) = default;
  Surface(Surface&&) = default;
  Surface& operator=(const Surface&) = default;
  Surface& operator=(Surface&&) = default;
  virtual ~Surface() = default;

  Picture ToPicture() const;
  virtual const RenderTexture* OnGpu() const { return nullptr; }  // such a one has no pixels here

  Color32& At(int x, int y) { return pixels[size_t(y) * size_t(width) + size_t(x)]; }
  const Color32& At(int x, int y) const { return pixels[size_t(y) * size_t(width) + size_t(x)]; }
};
