#pragma once
#include "engine/drawing/Quads.h"

// What lies inside a convex figure of four corners, in either order round it. For masks that are turned.
Quads CutQuads(const Quads& quads, const std::array<Vec2, 4>& figure);
