#pragma once
#include <map>

#include "base/Find.h"
#include "tables/TableHeroStarGrowth.h"

struct TableHeroStarGrowthBlo {
  static TableHeroStarGrowth* GetHeroStarGrowth(int heroId, int starNum) {
    return Find(tableHeroStarGrowthDao, &TableHeroStarGrowth::heroId, heroId, &TableHeroStarGrowth::starNum, starNum);
  }
  static int GetMaxHeroStarLevel(int heroId) {
    return Largest(All(tableHeroStarGrowthDao, &TableHeroStarGrowth::heroId, heroId), &TableHeroStarGrowth::starNum, 0);
  }
  static int GetStarGrowthLevelLimt(int heroId, int star) {
    return FieldOr(GetHeroStarGrowth(heroId, star), &TableHeroStarGrowth::levelLimit, -1);
  }
  static int GetHeroStarFragCostSoulNum(int heroId, int star) {
    return FieldOr(GetHeroStarGrowth(heroId, star), &TableHeroStarGrowth::soulNum, -1);
  }
  static int GetHeroStarFragCostNum(int, int) { return 0; }

  // What a hero of a star gains with each unit of a level's factor, by HeroPropEnum; none where the tables lack it.
  static std::map<int, double> GetGrowth(int heroId, int quality, int star);
};
