/*
 * Turns device pictures of four bytes a pixel into surfaces with multiplied colours, and back by
 * dividing by alpha.
 */
#include "engine/drawing/Surface.h"

#include "engine/device/Picture.h"
#include "engine/drawing/Blend.h"
#include "engine/looks/RenderTexture.h"

Surface::Surface(const Picture& picture) : Surface(picture.width, picture.height) {
  const uint8_t* from = picture.pixels.data();
  for (Color32& pixel : pixels) {
    pixel = blend::Multiplied({from[0], from[1], from[2], from[3]});
    from += 4;
  }
}

Picture Surface::ToPicture() const {
  if (OnGpu()) return OnGpu()->Read().ToPicture();
  Picture picture{width, height, {}};
  picture.pixels.resize(pixels.size() * 4);
  uint8_t* out = picture.pixels.data();
  for (const Color32& pixel : pixels) {
    const int alpha = pixel.a;
    // Half of alpha is added to round: 64 at alpha 128 gives (16320 + 64) / 128 = 128. A colour
    // above its alpha would pass 255, hence the limit.
    for (const uint8_t value : {pixel.r, pixel.g, pixel.b}) {
      *out++ = alpha == 255 ? value : alpha == 0 ? 0 : std::min(255, (value * 255 + alpha / 2) / alpha);
    }
    *out++ = pixel.a;
  }
  return picture;
}
