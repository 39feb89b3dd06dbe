/*
 * Looks up trade settings by item, or by type and subtype together.
 */
#pragma once
#include "base/Find.h"
#include "tables/TablePlayerDealConfig.h"

// Which items players may trade.
struct TablePlayerDealBlo {
  static TablePlayerDealConfig* GetTablePlayerDealConfig(int itemId) {
    return tablePlayerDealConfigDao.GetById(itemId);
  }
  static auto GetTablePlayerDealConfigByType(int itemType, int itemSubType) {
    return All(tablePlayerDealConfigDao, &TablePlayerDealConfig::itemType, itemType,
               &TablePlayerDealConfig::itemSubType, itemSubType);
  }
};

struct PlayerDealConfig {
  // True when a row has both this item id and isbargain equal to 1; an item without a row, or with
  // another value there, gives false.
  static bool GetCanFace2Face(int itemId) {
    return Find(tablePlayerDealConfigDao, &TablePlayerDealConfig::itemId, itemId, &TablePlayerDealConfig::isbargain, 1);
  }
};
