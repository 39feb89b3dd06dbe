/*
 * Fetches rows by function name, the table's id being text, or the whole list.
 */
#pragma once
#include "tables/TableNewFunctionOpen.h"

struct TableNewFunctionOpenBlo {
  static TableNewFunctionOpen* GetTableNewFunctionOpen(std::string_view funcName) {
    return tableNewFunctionOpenDao.GetById(funcName);
  }
  static Rows<TableNewFunctionOpen> GetAll() { return tableNewFunctionOpenDao.CacheList(); }
};
