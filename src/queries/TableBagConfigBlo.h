#pragma once
#include "base/Find.h"
#include "protocol/Enumerations.h"
#include "tables/TableBagBuy.h"
#include "tables/TableBagConfig.h"
#include "tables/TableStorageBuy.h"
#include "tables/TableStorageCellBuy.h"

// What bags and storages hold, and what more room costs.
struct TableBagConfigBlo {
  struct Price {
    int number = 0;
    std::string currencyName;
    int currencyType = 0;
  };

  static TableBagConfig* GetTableData(int bagType) {
    return Find(tableBagConfigDao, &TableBagConfig::bagType, bagType);
  }
  static float GetBagConfigValueByType(int bagType, msg::BagConfigType value);

  // The purchase of the cell at `index`, which counts from 0, the free cells included.
  static TableBagBuy* GetBagCellDict(int bagType, int index);
  static int GetBagCellPriceType(int bagType, int index) {
    return FieldOr(GetBagCellDict(bagType, index), &TableBagBuy::currencyType, 0);
  }
  static int GetBagCellPrice(int bagType, int index);
  static std::string GetBagCellPriceText(int bagType, int index);

  static Price GetStorageNumber(msg::BagType bagType);
  static int GetWarehourseOpenVipLevel(int storageType, int row) {
    return FieldOr(
        Find(tableStorageCellBuyDao, &TableStorageCellBuy::storageType, storageType, &TableStorageCellBuy::row, row),
        &TableStorageCellBuy::vipLevel, 0);
  }
};
