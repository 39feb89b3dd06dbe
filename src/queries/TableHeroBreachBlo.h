/*
 * Finds breach rows by hero and breach level, and through them the numbers a breach gives to a
 * property. The row lookups rest on the table's two-part index, and the value and grade lookups
 * build on them.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableHeroBreach.h"

struct TableHeroBreachBlo {
  static TableHeroBreach* GetHeroBreach(int heroId, int breachLevel) {
    return First(tableHeroBreachDao.GetByTwoIndex(heroId, breachLevel));
  }
  static TableHeroBreach* GetTableHeroBreachByHeroIdAndBreachLevel(int heroId, int breachLevel) {
    return First(tableHeroBreachDao.GetByTwoIndex(heroId, breachLevel));
  }
  // A hero without breach rows has a maximum of 0.
  static int GetHeroMaxBreachLevel(int heroId) {
    return Largest(All(tableHeroBreachDao, &TableHeroBreach::HeroId, heroId), &TableHeroBreach::BreachLevel, 0);
  }
  // Null once breachLevel is the hero's last, which tells a caller that there is no further step.
  static TableHeroBreach* GetHeroNextBreachLevel(int heroId, int breachLevel) {
    return GetHeroBreach(heroId, breachLevel + 1);
  }

  // Of a property, by its HeroPropEnum number; 0 where the breach has none.
  static double GetBreachValue(int heroId, int breachLevel, int property);
  static int GetBreachGrade(int heroId, int breachLevel, int property);
};
