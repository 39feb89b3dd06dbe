/*
 * Reads the tables of the spring cooking event: levels, dishes and speed-up items. The level
 * getters take one field from the row of a level and fall back to a fixed value when there is no
 * such row.
 */
#pragma once
#include <map>

#include "base/Find.h"
#include "tables/CellFaults.h"
#include "tables/ItemStrings.h"
#include "tables/TableSpringCookbook.h"
#include "tables/TableSpringCookLevel.h"
#include "tables/TableSpringSpeedUpItem.h"

// The spring cooking event.
struct SpringCookBlo {
  static TableSpringCookLevel* GetLevelDataByLv(int level) { return tableSpringCookLevelDao.GetById(level); }
  static Rows<TableSpringCookLevel> GetSpringCookLevelTitle() { return tableSpringCookLevelDao.CacheList(); }
  // Uses the number of rows as the highest level, so the levels must run from 1 without gaps: 10
  // rows mean level 10.
  static int GetMaxCookLevel() { return static_cast<int>(tableSpringCookLevelDao.CacheList().size()); }
  // Relies on GetMaxCookLevel being a valid row id as well as a count.
  static int GetMaxCookDishNum() { return HowMany(GetLevelDataByLv(GetMaxCookLevel()), &TableSpringCookLevel::opNum); }
  // An unknown level still allows one dish.
  static int GetCurLevelCookingNum(int level) {
    return FieldOr(tableSpringCookLevelDao.GetById(level), &TableSpringCookLevel::opNum, 1);
  }
  static int GetLevelExp(int level) {
    return FieldOr(tableSpringCookLevelDao.GetById(level), &TableSpringCookLevel::exp, 1);
  }
  static int GetLevelUpPlotId(int level) {
    return FieldOr(tableSpringCookLevelDao.GetById(level), &TableSpringCookLevel::lvUpPlotId, 0);
  }
  static ItemList GetLevelReward(int level) {
    // For an unknown level the parser is given an empty text.
    return CommonMethod::ParseItemBase(FieldOr(GetLevelDataByLv(level), &TableSpringCookLevel::levelReward, {}));
  }
  static int GetOpendLevelByColumnIndex(int column);  // columns count from 0
  static TableSpringCookbook* GetSpringCookBook(int dishId) { return tableSpringCookbookDao.GetById(dishId); }
  static Rows<TableSpringSpeedUpItem> GetSpringSpeedItem() { return tableSpringSpeedUpItemDao.CacheList(); }
  static std::map<int, msg::Ref<msg::ItemBase>>
  GetSpringSpeedItems();  // by item id; their counts are the time that they save
};
