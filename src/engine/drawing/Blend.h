#pragma once
#include "base/maths/Color.h"

// Rows of pixels whose colours are multiplied by their alpha.
namespace blend {
Color32 Multiplied(const Color32& color, float alpha = 1);  // a plain colour in that form
Color32 Tinted(const Color32& pixel, const Color32& tint);

void Fill(Color32* row, int count, const Color32& color);
void Mix(Color32* row, const Color32* a, const Color32* b, int count, int part);  // how much of b, of 256
void Over(Color32* row, const Color32* source, int count, const Color32& tint);
}
