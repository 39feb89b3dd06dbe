#pragma once
#include <string>

#include "tables/ItemStrings.h"

struct TableRaidSweepStarRewards;

// What the stars of all sections of one difficulty earn, once, when there are enough of them.
class StarRewardInfo {
 public:
  explicit StarRewardInfo(const TableRaidSweepStarRewards& row);

  int id, needStar;
  bool isHard;
  msg::Ref<msg::ItemBase> reward;
  bool isaReadyGet = false;  // received
  int sortValue = 0;         // the highest are listed first

  void SetIns() { isaReadyGet = true; }
  void UpdateSortValue() { sortValue = isaReadyGet ? -1 : CanGetReward() ? 2 : 0; }
  bool CanGetReward() const { return !isaReadyGet && Stars() >= needStar; }
  std::string GetNeedString() const;  // "12/30"

 private:
  int Stars() const;
};
