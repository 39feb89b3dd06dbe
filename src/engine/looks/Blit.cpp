#include "engine/looks/Blit.h"

void Blit(const Surface& from, RenderTexture& to, const Material*, int) {
  if (to.IsReleased()) to.Make(to.width, to.height);
  if (from.pixels.empty()) return;
  to.pixels.resize(size_t(to.width) * size_t(to.height));
  for (int y = 0; y < to.height; ++y) {
    const int row = static_cast<int>(int64_t{y} * from.height / to.height);
    for (int x = 0; x < to.width; ++x) to.At(x, y) = from.At(static_cast<int>(int64_t{x} * from.width / to.width), row);
  }
}
