#pragma once
#include "base/maths/Shapes.h"

enum class Orientation { LandscapeLeft, LandscapeRight, Portrait, PortraitUpsideDown, Automatic };

// What the game draws on, in pixels. Without a display it is this one.
struct Screen {
  int width = 1280, height = 720;
  float dpi = 160;
  Orientation orientation = Orientation::LandscapeLeft;
  std::set<Orientation> mayTurnTo = {Orientation::LandscapeLeft, Orientation::LandscapeRight};
  bool maySleep = true;
};

// How much drawing may cost.
struct Quality {
  enum class Shadows { None, HardOnly, All };
  enum class Loading { Low, BelowNormal, Normal, High };

  int level = 1;
  int renderWidth = 0, renderHeight = 0;  // pixels that are enough for a frame; 0: those of the screen
  int textureLimit = 0;                   // how often textures may be halved
  int frameRate = 60;                     // frames a second at most
  bool verticalSync = false;
  int antiAliasing = 0;
  bool smoothEdges = false;  // by a last pass over the picture of the world
  Shadows shadows = Shadows::All;
  int shadowResolution = 1;  // 0 low to 3 very high
  float shadowDistance = 30;
  bool stableShadows = true;
  Loading loading = Loading::Normal;  // how much of a frame background loads may take
};

Screen& TheScreen();
Quality& TheQuality();
