/*
 * Turns the table of arena rewards into bands of ranks with a label and parsed rewards.
 */
#include "features/pvp/arena/ArenaRankRewardBlo.h"

std::vector<ArenaRewardDictItem> ArenaRankRewardBlo::GetArenaRankRewards() {
  std::vector<ArenaRewardDictItem> bands;
  const auto rows = tableArenaRankRewardDao.CacheList();
  for (const auto* row : rows) {
    const bool isLast = row == rows.back();
    std::string label = fmt::to_string(row->beforeRank);
    // Ranks 4 to 10 become "4-10" and a band from 1 to 1 just "1". The last band shows its first
    // rank alone.
    if (!isLast && row->beforeRank != row->afterRank) label += fmt::format("-{}", row->afterRank);
    bands.push_back({label, row->beforeRank, isLast, CommonMethod::ParseItemBase(row->rewards)});
  }
  return bands;
}
