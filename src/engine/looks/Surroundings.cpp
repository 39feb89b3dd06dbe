#include "engine/looks/Surroundings.h"
#include "base/The.h"
#include "engine/looks/Light.h"
#include "engine/templates/Class.h"

static Class<Light> surroundingsEntry{"Light"};

Surroundings& TheSurroundings() { return The<Surroundings>(); }
