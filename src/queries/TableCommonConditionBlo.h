/*
 * Fetches common conditions, which are keyed by name rather than by number, singly or as a whole
 * list.
 */
#pragma once
#include "tables/TableCommonCondition.h"

struct TableCommonConditionBlo {
  static TableCommonCondition* GetTableCommonCondition(std::string_view conditionName) {
    return tableCommonConditionDao.GetById(conditionName);
  }
  static Rows<TableCommonCondition> GetTotalTableCommonCondition() { return tableCommonConditionDao.CacheList(); }
};
