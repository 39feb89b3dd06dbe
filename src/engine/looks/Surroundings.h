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

  Fog fog;
  Color ambient{0.212f, 0.227f, 0.259f};
  float ambientIntensity = 1;
  std::shared_ptr<Material> sky;
  std::vector<LightMap> lightMaps;
};

Surroundings& TheSurroundings();
