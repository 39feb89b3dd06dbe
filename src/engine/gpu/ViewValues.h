#pragma once
#include "base/maths/Maths.h"

// What every program knows of the view that it draws. Member for member the block `View` of Common.glsl.
struct ViewValues {
  Mat4 toScreen, fromScreen, toShadow;
  Vec4 eye, forward;  // eye.w is 1 where all rays run along `forward`; forward.w is the far plane
  Vec4 viewport;      // x, y, width, height in pixels
  Vec4 toSun;         // w: the size of a texel of the shadow map in the world; 0 without shadows
  Color sun, ambient, groundAmbient, zenith, haze, horizon, fogColor;
  Vec4 fog;  // start, end, density; w: 0 off, 1 linear, 2 thin, 3 thick

  void Look(const Mat4& view, const Mat4& projection) {
    const Mat4 back = view.Inverse();
    const Vec3 from = back.Point({}), way = Normalize(back.Direction({0, 0, -1}));
    toScreen = projection * view;
    fromScreen = toScreen.Inverse();
    eye = {from.x, from.y, from.z, projection(3, 3)};
    forward = {way.x, way.y, way.z, forward.w};
  }
};
