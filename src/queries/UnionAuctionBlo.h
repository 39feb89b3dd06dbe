/*
 * Finds an auction row by the id of its item, which has to be parsed from the row's text first.
 */
#pragma once
#include "base/Find.h"
#include "protocol/common.h"
#include "tables/ItemStrings.h"
#include "tables/TableUnionShopAuction.h"

struct UnionAuctionBlo {
  static TableUnionShopAuction* GetDic(int itemId) {
    return Find(tableUnionShopAuctionDao, [&](const TableUnionShopAuction& row) {
      return CommonMethod::ParseItemBaseOne(row.itemInfo).id == itemId;
    });
  }
};
