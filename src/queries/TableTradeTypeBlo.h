/*
 * Gives the item types of a trade place as a tree read from flat rows. Below does the work for the
 * methods that list or count types: it takes the rows of one trade type and keeps those under a
 * given parent, with 0 for the top.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableTradeType.h"

// The item types that each trade place lists. A type that belongs to none stands at the top.
struct TableTradeTypeBlo {
  // The values are matched against the table's index, so they must stay equal to the numbers that
  // the table uses.
  enum TradeType { TradeMarket = 1, PlayerShop = 2, Auction = 3 };

  static TableTradeType* GetTableTypeById(int itemTypeId) { return tableTradeTypeDao.GetById(itemTypeId); }
  static Rows<TableTradeType> GetTableTypeByTradeTypeId(int tradeType) {
    return tableTradeTypeDao.GetByOneIndex(tradeType);
  }
  static std::vector<TableTradeType*> GetTotalTypeInfoByTradeType(int tradeType) { return Below(tradeType, 0); }
  static std::vector<int> GetTotalTypeIdsByTradeType(int tradeType) {
    return Each(Below(tradeType, 0), &TableTradeType::itemTypeId);
  }
  static std::vector<TableTradeType*> GetTradeMarketSubTypeByType(int itemTypeId) {
    return Below(TradeMarket, itemTypeId);
  }
  static int GetTradeMarketSubTypeCount(int itemTypeId) {
    return static_cast<int>(Below(TradeMarket, itemTypeId).size());
  }
  static std::vector<TableTradeType*> GetPlayerShopSubTypeByType(int itemTypeId) {
    return Below(PlayerShop, itemTypeId);
  }

 private:
  // Reads one level at a time: the types under a sub type are not included.
  static std::vector<TableTradeType*> Below(int tradeType, int itemTypeId) {
    return All(GetTableTypeByTradeTypeId(tradeType), &TableTradeType::belongTybe, itemTypeId);
  }
};
