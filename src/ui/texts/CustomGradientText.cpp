#include "ui/texts/CustomGradientText.h"

static Class<CustomGradientText> customGradientTextEntry{"CustomGradientText"};

void CustomGradientText::SetKeyPointColors(KeyPoints value) {
  keyPointColors = std::move(value);
  MarkVertices();
}

void CustomGradientText::ResetPointColors(int size) {
  added = 0;
  SetKeyPointColors(KeyPoints(size));
}

void CustomGradientText::AddPointColors(float percent, const Color& color) {
  keyPointColors.Change().at(added) = {percent, color};
  ++added;
}

static Vertex Between(const Vertex& top, const Vertex& bottom, float percent, const Color32& color) {
  return {Lerp(top.position, bottom.position, percent), Lerp(top.uv, bottom.uv, percent), color};
}

void CustomGradientText::ApplyGradientColor(const KeyPoints& points, Quads& quads) const {
  if (points.size() < 2) return;
  const size_t letters = quads.Size();
  quads.Reserve(letters * (points.size() - 1));
  for (size_t i = 0; i < letters; ++i) {
    Quad band = quads[i];
    const auto [topLeft, topRight, bottomRight, bottomLeft] = auto(band.corners);
    band.corners[3] = Between(topLeft, bottomLeft, 0, Color32(points[0].color));
    band.corners[2] = Between(topRight, bottomRight, 0, Color32(points[0].color));
    for (size_t k = 1; k < points.size(); ++k) {
      Color32 color(points[k].color);
      if (useGraphicAlpha) color.a = static_cast<uint8_t>(topLeft.color.a * color.a / 255);
      band.corners = {band.corners[3], band.corners[2], Between(topRight, bottomRight, points[k].percent, color),
                      Between(topLeft, bottomLeft, points[k].percent, color)};
      if (k == 1) {
        quads[i] = band;
      } else {
        quads.Add(band);
      }
    }
  }
}

template ClassInfo& ClassInfo::Of<CustomGradientText>();
