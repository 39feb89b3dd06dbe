#pragma once
#include "engine/looks/Material.h"

// The light and air around everything. A scene that is loaded sets its own.
struct Surroundings {
  struct Fog {
    enum class Kind { Linear, Thin, Thick };
    bool on = false;
    Kind kind = Kind::Linear;
    Color color = Color::gray;
    float density = 0.01f, start = 0, end = 300;
  };
  struct LightMap {
    std::shared_ptr<const Surface> color, direction, shadow;
  };
  struct Grading {  // of the finished picture of the world
    float vignette = 0, saturation = 1, contrast = 1;
    Color filter = Color::white;
    bool operator==(const Grading&) const = default;
  };

  Fog fog;
  Grading grading;
  Color ambient{0.58f, 0.63f, 0.8f}, groundAmbient{0.56f, 0.5f, 0.53f};  // what the shade gets from above and below
  float ambientIntensity = 1;
  std::shared_ptr<Material> sky;  // without one, a camera shows its own colour
  std::vector<LightMap> lightMaps;
};

Surroundings& TheSurroundings();
