/*
 * Hands out renderers for pieces, ships and grids. A hero or ship request first looks for a pooled
 * renderer whose node is inactive and creates one if there is none; grid renderers bypass the
 * pools.
 */
#include "features/auto_chess/views/RendererPool.h"

#include "features/auto_chess/AutoChessConfig.h"

namespace {
template <class R>
R& MakeRenderer(Node& root, const char* name) {
  return MakeNode(name, &root).Add<R>();
}

// New ones rest until a unit is connected.
template <class R>
R& Enlist(std::vector<Handle<R>>& pool, R& renderer) {
  renderer.node.SetActive(false);
  pool.emplace_back(renderer);
  return renderer;
}

template <class R>
R* FindResting(const std::vector<Handle<R>>& pool) {
  // Being inactive is the only mark of a free renderer. The handle is tested first because its
  // object may be gone.
  const auto found = std::ranges::find_if(pool, [](const auto& kept) { return kept && !kept->node.Active(); });
  return found == pool.end() ? nullptr : found->Get();
}
}

HeroUnitRenderer& RendererPool::GetHeroUnitRendererPool(Node& root) {
  // The root counts only for a new renderer; a resting one keeps the parent it has.
  auto* resting = FindResting(heroUnitRenderersPool);
  return resting ? *resting : CreateHeroRenderer(root);
}
HeroUnitRenderer& RendererPool::CreateHeroRenderer(Node& root) {
  return Enlist(heroUnitRenderersPool, MakeRenderer<HeroUnitRenderer>(root, GameConst::AC_HERO));
}

ShipRenderer& RendererPool::GetShipUnitRenderPool(Node& root) {
  auto* resting = FindResting(shipUnitRenderersPool);
  return resting ? *resting : CreateShipRenderer(root);
}
ShipRenderer& RendererPool::CreateShipRenderer(Node& root) {
  return Enlist(shipUnitRenderersPool, MakeRenderer<ShipRenderer>(root, GameConst::AC_SHIP));
}

GridUnitRenderer& RendererPool::CreateGridRenderer(Node& root) {
  return MakeRenderer<GridUnitRenderer>(root, GameConst::AC_GRID);
}
