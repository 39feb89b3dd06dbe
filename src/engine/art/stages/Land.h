#pragma once
#include "engine/art/ArtText.h"

namespace art {
// (x, z, x, z): the corners of a rectangle on the ground.
struct Plot {
  float left = 0, near = 0, right = 0, far = 0;

  static Plot Around(Vec2 centre, float reach) { return Plot{centre.x, centre.y, centre.x, centre.y}.Grown(reach); }
  Plot Grown(float by) const { return {left - by, near - by, right + by, far + by}; }
  Vec2 Centre() const { return {(left + right) / 2, (near + far) / 2}; }
  Vec2 Size() const { return {right - left, far - near}; }
  bool Contains(Vec2 p) const { return p.x >= left && p.x <= right && p.y >= near && p.y <= far; }
  bool Overlaps(const Plot& o) const { return left <= o.right && o.left <= right && near <= o.far && o.near <= far; }
  float DistanceTo(Vec2 p) const;
};

// Heights on a square grid: a floor, hills on it, noise, and then what is levelled.
class Land {
 public:
  struct Grid {
    Plot area;
    float cell = 3, floor = -5, rough = 1;
    float beach = 1.1f;  // the height up to which it is sand
    Color grass = Color32(0x69, 0xAE, 0x48), meadow = Color32(0xA5, 0xC8, 0x50);
    Color rock = Color32(0xA3, 0x9A, 0x8A), sand = Color32(0xF0, 0xDB, 0xA5);
  };
  struct Hill {
    Vec2 at;
    float radius = 30, height = 10;
  };
  struct Flat {
    Plot area;
    float height = 0, edge = 5;  // over which it meets the land around
    float rough = 0;
  };

  Grid grid;
  std::vector<Hill> hills;
  std::vector<Flat> flats;  // later ones lie on earlier ones

  int Columns() const { return static_cast<int>(std::ceil(grid.area.Size().x / grid.cell)); }
  int Rows() const { return static_cast<int>(std::ceil(grid.area.Size().y / grid.cell)); }
  Vec3 Corner(int column, int row) const;
  float Height(Vec2 place) const;  // on its triangles, which part each cell from its first corner to its last
  Color ColorAt(const Vec3& point, const Vec3& normal) const;  // above the beach

  // No land of the plot is higher. Cheap, for bounds.
  float Ceiling(const Plot& plot) const;

 private:
  float Shaped(Vec2 place) const;

  mutable std::vector<float> heights;  // each worked out at its first use
};
}
