/*
 * Gives the experience numbers of hero, player and intimacy levels, and chooses the rules that fit
 * a hero's level. The experience lookups match the level column exactly and fall back to a number
 * when no row fits. The three rule lookups share Band, which takes the nearest row at or below the
 * level instead.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableHeroLevel.h"
#include "tables/TableHeroUpgradeExpItemRule.h"
#include "tables/TableHeroUpgradeIntimacyItemRule.h"
#include "tables/TableHeroUpgradeWeight.h"
#include "tables/TableIntimacyLevel.h"
#include "tables/TablePlayerLevelExp.h"

// Levels of heroes and of the player, and the rules of quick levelling.
struct TableHeroLevelBlo {
  // Goes by row id, while GetHeroExpByLevel matches the level column; the two reach the same row
  // only where id and level agree.
  static TableHeroLevel* GetTableHeroLevel(int level) { return tableHeroLevelDao.GetById(level); }
  static int GetHeroExpByLevel(int level) {
    // Without a row for the level, the level number itself is returned, not 0.
    return FieldOr(Find(tableHeroLevelDao, &TableHeroLevel::level, level), &TableHeroLevel::exp, level);
  }
  static int GetPlayerExpByLevel(int level) {
    return FieldOr(Find(tablePlayerLevelExpDao, &TablePlayerLevelExp::level, level), &TablePlayerLevelExp::upGradeExp,
                   level);
  }
  // Counts rows instead of reading the level column, so it equals the highest level only while the
  // table has one row for each level from 1.
  static int MaxHeroLevel() { return static_cast<int>(tableHeroLevelDao.CacheList().size()); }
  static int GetIntimacyExpBylevel(int level) {
    return FieldOr(Find(tableIntimacyLevelDao, &TableIntimacyLevel::Level, level), &TableIntimacyLevel::NeedIntimacy,
                   0);
  }
  static int GetIntimacyMaxlevel() { return Largest(tableIntimacyLevelDao, &TableIntimacyLevel::Level, 0); }

  // The rules stand in bands, each from its row's level on; below the first band the first one holds.
  static TableHeroUpgradeWeight* GetHeroUpgradeWeightByLv(int heroLevel) {
    return Band(tableHeroUpgradeWeightDao, heroLevel);
  }
  static TableHeroUpgradeExpItemRule* GetHeroUpgradeRuleByLv(int heroLevel) {
    return Band(tableHeroUpgradeExpItemRuleDao, heroLevel);
  }
  static TableHeroUpgradeIntimacyItemRule* GetTableHeroUpgradeIntimacyRuleByLv(int heroLevel) {
    return Band(tableHeroUpgradeIntimacyItemRuleDao, heroLevel);
  }

 private:
  // The table must be sorted by rising level, because the loop stops at the first row above the
  // wanted one. With rows at 1, 20 and 40, level 25 passes 1 and 20, stops at 40 and returns the
  // row of 20. An empty table gives null.
  template <class Row>
  static Row* Band(const DaoBase<Row>& table, int level) {
    Row* band = First(table);
    for (Row* row : table) {
      if (row->level > level) break;
      band = row;
    }
    return band;
  }
};
