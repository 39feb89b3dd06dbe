/*
 * Reads the coin table, where having a row is what makes an item base type a coin.
 */
#pragma once
#include "tables/TableCionInfo.h"

struct TableCoinInfoBlo {
  /* The type number itself serves as the row id, so adding a row is enough to make a type count. */
  static bool IsCoinType(int itemBaseType) { return GetTableCoinInfoById(itemBaseType); }
  static Rows<TableCionInfo> GetTotalTableCoinInfo() { return tableCionInfoDao.CacheList(); }
  static TableCionInfo* GetTableCoinInfoById(int id) { return tableCionInfoDao.GetById(id); }
};
