#include "engine/looks/Surroundings.h"
#include "base/The.h"
#include "engine/looks/Light.h"
#include "engine/templates/Class.h"

static Class<Light> surroundingsEntry{"Light"};

Surroundings& TheSurroundings() { return The<Surroundings>(); }

namespace {
struct ActiveLights {
  std::vector<Light*> all;
};
}

const std::vector<Light*>& Light::All() { return The<ActiveLights>().all; }
void Light::OnEnable() { The<ActiveLights>().all.push_back(this); }
void Light::OnDisable() { std::erase(The<ActiveLights>().all, this); }
