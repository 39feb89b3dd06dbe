#pragma once
#include <list>

#include "features/war_chess/units/WCUnitGrid.h"
#include "features/war_chess/units/WCUnitHero.h"

// Owns the cells and the pieces of one copy.
class WCUnitManager : public Object {
 public:
  WCUnitGrid& CreateGrid(int gridId, AStarNode& node);  // in the order of their ids, from 1 on
  WCUnitHero& CreateHero();
  void RemoveItem(WCUnitHero& hero);

  WCUnitGrid* GetGrid(int gridId) const;
  WCUnitHero* GetHero(int64_t unitId) const;
  WCUnitHero* GetPlayerHeroById(int heroId) const;
  WCHeroes GetCampHero(int camp) const;
  const WCHeroes& GetHeroList() const { return heroList; }  // in the order in which they were made
  const WCGrids& GetGridList() const { return gridList; }

  void OnStart();  // the scene is there: all show themselves
  bool CheckHeroIsLoadEnd() const;
  void ResetUnitHeroState();  // the other camp's round begins

 private:
  std::list<WCUnitGrid> grids;
  std::list<WCUnitHero> heroes;
  WCGrids gridList;
  WCHeroes heroList;
};
