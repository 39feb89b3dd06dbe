/*
 * Works out the height and colour of the ground. Shaped gives the height at a place in a fixed
 * order: the highest hill or the floor, then noise, then the flats one after another. Corner keeps
 * that result for each grid corner, and Height reads between corners. Kept heights are not
 * renewed, so grid, hills and flats must be complete before the first call of either.
 */
#include "engine/art/stages/Land.h"

namespace art {
namespace {
constexpr float roughest = 5, steepestGrass = .76f;

float Ease(float part) {
  part = Clamp01(part);
  return part * part * (3 - 2 * part);
}

// Between 0 and 1, with about one bump to the unit.
float Noise(float x, float z) {
  const float left = std::floor(x), near = std::floor(z), u = Ease(x - left);
  // Through int first, since a negative float has no defined value as an unsigned number. Column
  // -1 wraps round, and column + 1 is then 0 again.
  const auto column = uint32_t(int(left)), row = uint32_t(int(near));
  return Lerp(Lerp(Fraction(column, row), Fraction(column + 1, row), u),
              Lerp(Fraction(column, row + 1), Fraction(column + 1, row + 1), u), Ease(z - near));
}
}

float Plot::DistanceTo(Vec2 p) const {
  const float x = p.x < left ? left - p.x : p.x > right ? p.x - right : 0;
  const float z = p.y < near ? near - p.y : p.y > far ? p.y - far : 0;
  return std::sqrt(x * x + z * z);
}

float Land::Shaped(Vec2 place) const {
  float height = grid.floor;
  for (const Hill& hill : hills) {
    const float x = place.x - hill.at.x, z = place.y - hill.at.y, away = x * x + z * z;
    if (away >= hill.radius * hill.radius) continue;
    // Hills that overlap do not add up; the higher one wins. Halfway out, a hill of height 10 on a
    // floor of -5 stands at 2.5.
    height = std::max(height, Lerp(hill.height, grid.floor, Ease(std::sqrt(away) / hill.radius)));
  }
  const float scale = .33f / grid.cell, bump = Noise(place.x * scale, place.y * scale) - .5f;
  // High ground is rougher: the factor is .6 at height -5 and 4 at height 8.
  height += bump * grid.rough * std::clamp(height * .35f + 1.2f, .6f, roughest);
  for (const Flat& flat : flats) {
    // A rough flat has a ragged edge too.
    const float away = flat.area.DistanceTo(place) / flat.edge * (flat.rough > 0 ? 1 + bump * .7f : 1);
    // Distance is counted in edges and is 0 within the area, so there the flat replaces all that
    // came before, earlier flats included.
    if (away < 1) height = Lerp(flat.height + bump * flat.rough, height, Ease(away));
  }
  return height;
}

Vec3 Land::Corner(int column, int row) const {
  const int columns = Columns() + 1;
  if (heights.empty()) heights.assign(size_t(columns) * (Rows() + 1), std::numeric_limits<float>::infinity());
  const Vec2 place{grid.area.left + float(column) * grid.cell, grid.area.near + float(row) * grid.cell};
  float& height = heights[size_t(row) * columns + column];
  if (std::isinf(height)) height = Shaped(place);
  return {place.x, height, place.y};
}

float Land::Height(Vec2 place) const {
  const float x = (place.x - grid.area.left) / grid.cell, z = (place.y - grid.area.near) / grid.cell;
  // Written as a negation so that a place that is not a number gives the floor too. The far rim is
  // left out, because the cell's next corners must exist.
  if (!(x >= 0 && z >= 0 && x < float(Columns()) && z < float(Rows()))) return grid.floor;
  const int column = int(x), row = int(z);
  const float u = x - float(column), v = z - float(row);
  const float first = Corner(column, row).y, last = Corner(column + 1, row + 1).y;
  const float side = u > v ? Corner(column + 1, row).y : Corner(column, row + 1).y;
  // The larger of u and v tells the triangle. With u = .75 and v = .25 the weights are .25 for
  // first, .5 for side and .25 for last.
  return u > v ? first + (side - first) * u + (last - side) * v : first + (side - first) * v + (last - side) * u;
}

Color Land::ColorAt(const Vec3& point, const Vec3& normal) const {
  if (normal.y < steepestGrass) return grid.rock;
  const float scale = .21f / grid.cell;
  return Lerp(grid.grass, grid.meadow, Noise(point.x * scale + 40, point.z * scale));
}

float Land::Ceiling(const Plot& plot) const {
  float top = grid.floor;
  for (const Hill& hill : hills) {
    // Noise adds at most half of rough times its largest factor.
    if (plot.DistanceTo(hill.at) < hill.radius) top = std::max(top, hill.height + grid.rough * roughest / 2);
  }
  for (const Flat& flat : flats) {
    // Noise can stretch a ragged edge to 1 / .65 = 1.54 times its width, so twice the width is
    // enough.
    if (plot.Overlaps(flat.area.Grown(flat.edge * 2))) top = std::max(top, flat.height + flat.rough);
  }
  return std::max(top, grid.floor + grid.rough * std::clamp(grid.floor * .35f + 1.2f, .6f, roughest) / 2);
}
}
