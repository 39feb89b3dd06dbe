#pragma once
#include "base/maths/Maths.h"
#include "engine/drawing/Surface.h"

// Loose quads in the world, shaped for one view: particles, bands and sprites.
struct Sheet {
  struct Corner {
    Vec3 at;
    Vec2 uv;
    Color32 color;
  };
  struct BandPoint {
    Vec3 at;
    float width = 0;
    Color color;
  };

  Vec3 right, up;  // of the view

  std::vector<Corner> corners;             // four a quad
  std::shared_ptr<const Surface> picture;  // unless the material has one
  float glow = 0;                          // 0 covers what is behind, 1 only adds light

  void AddQuad(const Vec3& middle, const Vec3& halfRight, const Vec3& halfUp, const Color32& color,
               const Area& uv = {0, 0, 1, 1});
  void AddBand(std::span<const BandPoint> points);  // which turns its face to the view
};
