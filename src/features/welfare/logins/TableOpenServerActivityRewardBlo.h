#pragma once
#include "tables/TableOpenServerActivityReward.h"

struct TableOpenServerActivityRewardBlo {
  static Rows<TableOpenServerActivityReward> GetOpenServerActivityList() {
    return tableOpenServerActivityRewardDao.CacheList();
  }
  static Rows<TableOpenServerActivityReward> GetOpenServerActivityByTpyeId(int type) {
    return tableOpenServerActivityRewardDao.GetByOneIndex(type);
  }
};
