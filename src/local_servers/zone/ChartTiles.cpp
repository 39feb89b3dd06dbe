/*
 * Draws one square of a made-up sea chart. ChartTile works out Height on a coarse grid of knots,
 * blends between them for each pixel, takes the colour from bands and hands the pixels to Png.
 * Chance is a hash of whole coordinates, so a tile comes out the same every time.
 */
#include "local_servers/zone/ChartTiles.h"

#include "engine/device/Picture.h"

namespace sample {
namespace {
constexpr int side = 256, step = 8;

double Chance(int x, int y, int octave) {
  uint32_t mixed = static_cast<uint32_t>(x) * 374761393u + static_cast<uint32_t>(y) * 668265263u +
                   static_cast<uint32_t>(octave) * 2246822519u;
  mixed = (mixed ^ (mixed >> 13)) * 1274126177u;
  return (mixed ^ (mixed >> 16)) / 4294967295.0;
}

double Smooth(double x, double y, int octave) {
  const int left = static_cast<int>(std::floor(x)), top = static_cast<int>(std::floor(y));
  const auto ease = [](double t) { return t * t * (3 - 2 * t); };
  const double across = ease(x - left), down = ease(y - top);
  return std::lerp(std::lerp(Chance(left, top, octave), Chance(left + 1, top, octave), across),
                   std::lerp(Chance(left, top + 1, octave), Chance(left + 1, top + 1, octave), across), down);
}

// Of a place that is counted in tiles of level 0.
double Height(double x, double y, int octaves) {
  // Each octave doubles the coordinates and has 0.62 of the weight before it. However many there
  // are, the sum stays between about -0.73 and 0.59, so the last band catches it and the search in
  // ChartTile finds one.
  double height = -0.07, weight = 0.5;
  for (int octave = 0; octave < octaves; ++octave, weight *= 0.62)
    height += weight * (Smooth(std::ldexp(x, octave + 9), std::ldexp(y, octave + 9), octave) - 0.5);
  return height;
}

struct Band {
  double upTo;
  uint8_t red, green, blue;
};
constexpr Band bands[] = {{-0.16, 76, 148, 178}, {-0.08, 96, 168, 192}, {-0.02, 124, 190, 204},
                          {0.02, 166, 214, 212}, {0.05, 238, 220, 168}, {0.14, 176, 200, 128},
                          {0.22, 146, 180, 108}, {0.30, 190, 170, 124}, {9, 214, 204, 184}};
}

std::string ChartTile(int x, int y, int zoom) {
  // 33 knots for 32 cells, as the last pixels need a right and a lower neighbour too. Knot 32 lies
  // where the next tile has its knot 0, so heights meet at the edge.
  constexpr int knots = side / step + 1;
  std::vector<double> heights;
  for (int row = 0; row < knots; ++row)
    for (int column = 0; column < knots; ++column)
      heights.push_back(Height(std::ldexp(x + double(column) * step / side, -zoom),
                               std::ldexp(y + double(row) * step / side, -zoom), std::max(zoom - 3, 4)));
  Picture chart{.width = side, .height = side, .pixels = {}};
  chart.pixels.reserve(size_t{side} * side * 4);
  for (int row = 0; row < side; ++row) {
    for (int column = 0; column < side; ++column) {
      // Row 10, column 20 begins at knot 1 * 33 + 2 = 35, with across 0.5 and down 0.25.
      const double* corner = &heights[static_cast<size_t>(row / step * knots + column / step)];
      const double across = double(column % step) / step, down = double(row % step) / step;
      const double height =
          std::lerp(std::lerp(corner[0], corner[1], across), std::lerp(corner[knots], corner[knots + 1], across), down);
      const Band& band = *std::ranges::find_if(bands, [=](const Band& each) { return height < each.upTo; });
      // Dashes of four pixels along the top and left edges. The darkest channel, 76, still leaves
      // 52.
      const bool isLine = (row == 0 && column % 8 < 4) || (column == 0 && row % 8 < 4);
      for (const int value : {band.red - 24 * isLine, band.green - 24 * isLine, band.blue - 24 * isLine, 255})
        chart.pixels.push_back(static_cast<uint8_t>(value));
    }
  }
  return Png(chart);
}
}
