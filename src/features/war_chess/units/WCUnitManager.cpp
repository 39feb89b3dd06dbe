/*
 * Owns the cells and pieces in linked lists, whose elements keep their address while others come
 * and go, and finds them through gridList and heroList, which point into these. Each pair must
 * change together.
 */
#include "features/war_chess/units/WCUnitManager.h"

#include "base/Find.h"

WCUnitGrid& WCUnitManager::CreateGrid(int gridId, AStarNode& node) {
  return *gridList.emplace_back(&grids.emplace_back(gridId, node));
}

WCUnitHero& WCUnitManager::CreateHero() { return *heroList.emplace_back(&heroes.emplace_back()); }

void WCUnitManager::RemoveItem(WCUnitHero& hero) {
  // The pointer goes first; after the next line the piece is destroyed and the caller's reference
  // is dead.
  std::erase(heroList, &hero);
  heroes.remove_if([&](const WCUnitHero& each) { return &each == &hero; });
}

// Id 1 is index 0. Widening first keeps the subtraction from overflowing.
WCUnitGrid* WCUnitManager::GetGrid(int gridId) const { return At(gridList, int64_t{gridId} - 1); }
WCUnitHero* WCUnitManager::GetHero(int64_t unitId) const { return Find(heroList, &WCUnitHero::unitId, unitId); }

WCUnitHero* WCUnitManager::GetPlayerHeroById(int heroId) const {
  // An enemy may have the same heroId, so the type is tested too.
  return Find(heroList, [&](const WCUnitHero& hero) { return hero.heroId == heroId && hero.IsHero(); });
}

WCHeroes WCUnitManager::GetCampHero(int camp) const { return All(heroList, &WCUnitHero::camp, camp); }

void WCUnitManager::OnStart() {
  for (WCUnitGrid* cell : gridList) cell->OnStart();
  for (WCUnitHero* hero : heroList) hero->OnStart();
}

// True if there are no pieces.
bool WCUnitManager::CheckHeroIsLoadEnd() const { return std::ranges::all_of(heroList, &WCUnitHero::isResLoaded); }

void WCUnitManager::ResetUnitHeroState() {
  for (WCUnitHero* hero : heroList) {
    if (hero->IsHero() && hero->GetHeroState() != WCHeroState::Death) hero->LeaveCurrState();
  }
}
