/*
 * Reads the tables of hero awakening: unlocks, levels, opening conditions and the awakenings of
 * each hero.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableHeroAwake.h"
#include "tables/TableHeroAwakeLevel.h"
#include "tables/TableHeroAwakeOpen.h"
#include "tables/TableHeroAwakeUnlock.h"

struct HeroAwakeBlo {
  // Gives a single row, since the hero id is the key of this table.
  static TableHeroAwakeUnlock* GetAllHeroAwakeUnlockByHeroId(int heroId) {
    return tableHeroAwakeUnlockDao.GetById(heroId);
  }
  static Rows<TableHeroAwakeUnlock> GetAllHeroAwakeUnlock() { return tableHeroAwakeUnlockDao.CacheList(); }
  static Rows<TableHeroAwakeLevel> GetAllHeroAwakeLevel() { return tableHeroAwakeLevelDao.CacheList(); }
  static Rows<TableHeroAwake> GetHeroAwakeByOneIndex(
      int heroId) {  // in the order of the levels, for all who ask later too
    const auto awakes = tableHeroAwakeDao.GetByOneIndex(heroId);
    // The sort works through the view on the rows indexed under this hero; being stable, it leaves
    // rows of equal level in their order.
    std::ranges::stable_sort(awakes, {}, &TableHeroAwake::awakeLevel);
    return awakes;
  }
  static TableHeroAwake* GetHeroAwakeOnLevel(int heroId, int awakeLevel) {
    // Matches the level itself, so it does not need the sorted order.
    return Find(tableHeroAwakeDao.GetByOneIndex(heroId), &TableHeroAwake::awakeLevel, awakeLevel);
  }
  static TableHeroAwakeOpen* GetHeroAwakeOpenByOneIndex(int heroId) {
    return First(tableHeroAwakeOpenDao.GetByOneIndex(heroId));
  }
  static TableHeroAwakeLevel* GetHeroAwakeLevelById(int awakeLevel) {
    return tableHeroAwakeLevelDao.GetById(awakeLevel);
  }
};
