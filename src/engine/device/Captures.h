#pragma once
#include "base/maths/Shapes.h"
#include "engine/device/Picture.h"

// Pictures of what the player sees: `co_await EndOfFrame(); Picture shot = CaptureScreen();`
// `area` is in pixels from the lower left corner; what lies outside of the screen is left out.
Picture CaptureScreen(std::optional<Area> area = {});

struct Captures {
  std::function<Picture()> drawScreen;  // in place of the present frame
  std::vector<Area> taken;
};
Captures& TheCaptures();
