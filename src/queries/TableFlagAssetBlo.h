/*
 * Turns flag ids into asset and background names, and lists the ids or asset names of the whole
 * table.
 */
#pragma once
#include "base/Find.h"
#include "tables/TableFlagAssets.h"

struct TableFlagAssetBlo {
  static TableFlagAssets* GetTableFlagAssets(int flagAssetId) { return tableFlagAssetsDao.GetById(flagAssetId); }
  static std::vector<std::string_view> GetAllFlagAssets() {
    return Each(tableFlagAssetsDao, &TableFlagAssets::assetName);
  }
  static std::vector<int> GetAllFlagIds() { return Each(tableFlagAssetsDao, &TableFlagAssets::flagAssetId); }
  /* The view does not own its characters, so copy the name if it has to outlive the row's text; an
     unknown id gives an empty view. */
  static std::string_view GetNameByID(int flagAssetId) {
    return FieldOr(tableFlagAssetsDao.GetById(flagAssetId), &TableFlagAssets::assetName, {});
  }
  static std::string_view GetBgNameByID(int flagAssetId) {
    return FieldOr(tableFlagAssetsDao.GetById(flagAssetId), &TableFlagAssets::backgroundName, {});
  }
};
