#pragma once
#include "ui/pictures/UGUIAtlas.h"

// Small pictures that the client paints itself, where no art provides them.
struct PaintedIcon {
  enum Shape {
    Spot,
    Medal,  // with a glyph
    Arrow,  // points left, as headings on the maps begin there
    Plate,  // fills its square
    Bare    // only the glyph
  };

  std::string_view name;
  Shape shape;
  Color color;
  std::string_view glyph{};

  static constexpr int Side = 56;  // pixels, at scale 1
  void Paint(Surface& surface, int left = 0, int scale = 1) const;
  static void Fill(UGUIAtlas& atlas, std::span<const PaintedIcon> icons);  // painted when it is first drawn
};
