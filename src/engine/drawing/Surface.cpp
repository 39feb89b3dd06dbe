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
  picture.pixels.reserve(pixels.size() * 4);
  for (const Color32& pixel : pixels) {
    const auto part = [&pixel](uint8_t value) {
      return static_cast<uint8_t>(pixel.a == 0 ? 0 : std::min(255, (value * 255 + pixel.a / 2) / pixel.a));
    };
    picture.pixels.insert(picture.pixels.end(), {part(pixel.r), part(pixel.g), part(pixel.b), pixel.a});
  }
  return picture;
}
