#pragma once
#include "base/Find.h"
#include "data/common/ItemStrings.h"
#include "protocol/common.h"
#include "tables/TableUnionShopAuction.h"

struct UnionAuctionBlo {
  static TableUnionShopAuction* GetDic(int itemId) {
    return Find(tableUnionShopAuctionDao, [&](const TableUnionShopAuction& row) {
      return CommonMethod::ParseItemBaseOne(row.itemInfo).id == itemId;
    });
  }
};
