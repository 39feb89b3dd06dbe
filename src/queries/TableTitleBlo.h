/*
 * Reads titles by id or by place in the cached list, where GetTitleCount tells how many places
 * there are. An unknown id has an empty icon.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableTitle.h"

struct TableTitleBlo {
  static TableTitle* GetTitleItem(int titleId) { return tableTitleDao.GetById(titleId); }
  static int GetTitleCount() { return static_cast<int>(tableTitleDao.CacheList().size()); }
  static TableTitle* GetTitleItemByIndex(int index) { return At(tableTitleDao.CacheList(), index); }
  static std::string_view GetTitleIconById(int titleId) {
    return FieldOr(tableTitleDao.GetById(titleId), &TableTitle::icon, {});
  }
};
