#pragma once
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
};
