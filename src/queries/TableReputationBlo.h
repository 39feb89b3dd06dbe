#pragma once
#include "tables/TableReputationReward.h"

// Reputation in the regions of the Kra sea.
struct TableReputationBlo {
  static TableReputationReward* GetReputationRewardById(int id) { return tableReputationRewardDao.GetById(id); }
  static Rows<TableReputationReward> GetAllReputationRewardByRegionId(int regionId) {
    return tableReputationRewardDao.GetByOneIndex(regionId);
  }
  static TableReputationReward* GetReputationData(int regionId,
                                                  int reputation);  // the band that it has reached, else the first
  static std::string GetReputationLevelName(int regionId, int reputation);
};
