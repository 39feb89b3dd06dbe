#pragma once
#include "base/maths/Color.h"
#include "base/maths/Maths.h"

// A coloured line of the control with that id.
struct LineInfoDraw {
  int controlId = 0;
  Vec3 start, end;
  Color color;
};
