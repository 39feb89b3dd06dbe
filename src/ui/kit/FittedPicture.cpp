#include "ui/kit/FittedPicture.h"

#include "engine/widgets/Plate.h"

static Class<FittedPicture> fittedPictureEntry{"FittedPicture"};

void FittedPicture::Fill(Quads& quads) {
  if (!Texture()) return;
  RawImage::Fill(quads);
  const Vec2 whole{static_cast<float>(Texture()->width), static_cast<float>(Texture()->height)};
  KeepShape(quads, Rect().Area(), whole * Uv().Size());
}
