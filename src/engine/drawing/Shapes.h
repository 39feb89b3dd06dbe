#pragma once
#include "engine/drawing/Surface.h"

// Small pictures that are computed, for widgets without art. All are white, so that a graphic's colour dyes them.
namespace shapes {
// To be stretched around a middle of one pixel: `radius` pixels on each side of it keep their form. The edge may be
// darker, from 0 to 1.
Surface RoundBox(int radius, float edge = 1);
Surface Shadow(int radius);  // of such a box, fading outward over all of it
Surface Circle(int size, float edge = 1);
Surface Tick(int size);
Surface Arrow(int size);  // points down
}
