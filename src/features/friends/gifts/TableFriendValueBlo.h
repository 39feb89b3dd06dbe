/*
 * Looks up friendship levels and the kinds of things that raise friendship; callers test the by-id
 * results for null.
 */
#pragma once
#include "tables/TableFriendDegree.h"
#include "tables/TableFriendValue.h"

struct TableFriendValueBlo {
  static Rows<TableFriendValue> GetAllFriendValue() { return tableFriendValueDao.CacheList(); }
  static TableFriendValue* GetFriendValueById(int id) { return tableFriendValueDao.GetById(id); }
  static TableFriendDegree* GetFriendDegreeById(int id) { return tableFriendDegreeDao.GetById(id); }
};
