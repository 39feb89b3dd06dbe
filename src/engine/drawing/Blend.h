#pragma once
#include "base/maths/Color.h"

// Pixels whose colours are multiplied by their alpha.
namespace blend {
constexpr int Scaled(int part, int by) { return (part * by + 127) / 255; }

constexpr Color32 Tinted(const Color32& pixel, const Color32& tint) {
  return {Scaled(pixel.r, tint.r), Scaled(pixel.g, tint.g), Scaled(pixel.b, tint.b), Scaled(pixel.a, tint.a)};
}

// A plain colour in that form.
constexpr Color32 Multiplied(const Color32& color) { return Tinted(color, {color.a, color.a, color.a}); }
}
