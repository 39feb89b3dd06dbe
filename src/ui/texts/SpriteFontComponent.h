#pragma once
#include <string>
#include <vector>

// A font cut from a sheet of sprites, in pixels of the sheet.
struct SpriteFontVector {
  int x = 0, y = 0, width = 0, height = 0, xOffset = 0, yOffset = 0, xAdvance = 0;
};
struct KerningFontVector {
  int first = 0, second = 0, amount = 0;
};
struct SpriteFontComponent {
  std::string name, sprite, font;  // the last two are paths of assets
  int fontBase = 0, fontSize = 1, lineSpacing = 1;
  std::string characters =
      " !\"#$%&'()*+,-./0123456789:;<=>?@ABCDEFGHIJKLMNOPQRTSUVWXYZ[\\]^_`abcdefghijklmnopqrstuvwxyz{|}~";
  std::vector<SpriteFontVector> vector;  // one for each character
  std::vector<KerningFontVector> kernings;
};
