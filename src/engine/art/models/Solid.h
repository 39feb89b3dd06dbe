#pragma once
#include "engine/art/ArtText.h"

namespace art {
// One shape of a model: `+Tube size=(.4,1,.4) at=(0,.5,0) top=(0,0) paint=roof`.
struct Solid {
  enum class Shape {
    Box,
    Tube,
    Ball,
    Rock,
    Hull,  // its bow points to +z
    Sail,  // bulges to +z
    Ring,  // lies flat; its height is also its thickness
    Dot    // a flat cap that faces +z, for eyes and patterns
  };

  Shape shape = Shape::Box;
  Vec3 size = Vec3::one, at, turn;
  Vec2 top = Vec2::one;  // width and depth of the upper end, as parts of the lower; of a hull: those of its keel
  int sides = 8;
  float arc = 360;  // of a ring, around +z
  float glow = 0;   // 1 shows the colour whatever the light
  Color color = Color::white;
  Name paint;
  using Fields = FieldList<&Solid::size, &Solid::at, &Solid::turn, &Solid::top, &Solid::sides, &Solid::arc,
                           &Solid::glow, &Solid::color, &Solid::paint>;

  std::vector<Color> choices;  // of its paint

  Mat4 Pose() const { return Mat4::Pose(at, Quat::Euler(turn), size); }
  Box Reach() const;  // of its skin, which may bulge out of the cube
};

// The surface of a solid in a cube of side 1, as rows of points from bottom to top. A row of one point is a tip.
struct Skin {
  std::vector<Vec3> points;
  std::vector<std::array<int, 4>> faces;  // clockwise; a triangle names its last corner twice
};
Skin SkinOf(const Solid& solid, uint32_t seed);
}
