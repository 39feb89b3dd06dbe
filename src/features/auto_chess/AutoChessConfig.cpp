/*
 * Registers the two settings components under their class names and finds a ship's settings by
 * model id, with null when none matches.
 */
#include "features/auto_chess/AutoChessConfig.h"

#include "engine/looks/Material.h"
#include "engine/templates/Class.h"

static Class<AutoChessConfig> autoChessConfigEntry{"AutoChessConfig"};
static Class<AutoChessShipConfig> autoChessShipConfigEntry{"AutoChessShipConfig"};

const AutoChessShipConfig* AutoChessConfig::GetShipConfig(int shipModelId) const {
  for (const auto& ship : *allShipConfig) {
    // Empty links are passed over, and the first match wins.
    if (ship && ship->shipModelId == shipModelId) return ship;
  }
  return nullptr;
}
