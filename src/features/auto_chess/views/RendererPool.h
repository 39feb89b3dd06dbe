#pragma once
#include "features/auto_chess/views/GridUnitRenderer.h"
#include "features/auto_chess/views/HeroUnitRenderer.h"
#include "features/auto_chess/views/ShipRenderer.h"

// Hands out renderers of pieces and ships. Those that rest serve again; connect one before asking for the next.
class RendererPool {
 public:
  HeroUnitRenderer& GetHeroUnitRendererPool(Node& root);
  HeroUnitRenderer& CreateHeroRenderer(Node& root);
  ShipRenderer& GetShipUnitRenderPool(Node& root);
  ShipRenderer& CreateShipRenderer(Node& root);
  static GridUnitRenderer& CreateGridRenderer(Node& root);  // kept nowhere

  std::vector<Handle<HeroUnitRenderer>> heroUnitRenderersPool;
  std::vector<Handle<ShipRenderer>> shipUnitRenderersPool;
};
