#pragma once
#include "tables/ItemStrings.h"
#include "tables/TableArenaRankReward.h"

struct ArenaRewardDictItem {  // a band of ranks and what it earns
  std::string rankId;
  int index = 0;
  bool islast = false;
  ItemList rewards;
};

struct ArenaRankRewardBlo {
  static std::vector<ArenaRewardDictItem> GetArenaRankRewards();
};
