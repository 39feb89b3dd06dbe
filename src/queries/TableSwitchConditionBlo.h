/*
 * Finds the conditions of a switch by its name, which is the table's key, or lists them all.
 */
#pragma once
#include "tables/TableSwitchCondition.h"

// When features open.
struct TableSwitchConditionBlo {
  static TableSwitchCondition* GetTableSwitchCondition(std::string_view switchName) {
    return tableSwitchConditionDao.GetById(switchName);
  }
  static Rows<TableSwitchCondition> GetAll() { return tableSwitchConditionDao.CacheList(); }
};
