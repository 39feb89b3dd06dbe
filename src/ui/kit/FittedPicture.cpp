#include "ui/kit/FittedPicture.h"

#include "engine/widgets/Plate.h"

static Class<FittedPicture> fittedPictureEntry{"FittedPicture"};

void FittedPicture::Fill(Quads& quads) {
  if (!Texture()) return;
  const Vec2 whole{static_cast<float>(Texture()->width), static_cast<float>(Texture()->height)};
  const Vec2 shown = whole * Uv().Size();
  const Area area = Rect().Area();
  if (!*fills || area.width <= 0 || area.height <= 0) {
    RawImage::Fill(quads);
    return KeepShape(quads, area, shown);
  }
  const Vec2 seen = area.Size() * std::min(shown.x / area.width, shown.y / area.height);
  const Vec2 half{seen.x / whole.x / 2, seen.y / whole.y / 2};
  quads.Add(area.Min(), area.Max(), Color32(Color()), Texture(), Uv().Center() - half, Uv().Center() + half);
}
