/*
 * Picks the reward pools that suit the player's level and prices a play by its number.
 */
#include "queries/TableSeaTreasureBlo.h"

#include "base/Cells.h"
#include "data/player/PlayerData.h"
#include "tables/TableCommonRewardPool.h"
#include "tables/TableCostDiamondByPlayTimes.h"

std::vector<std::string_view> TableSeaTreasureBlo::GetRewardsAvailable() {
  std::vector<std::string_view> rewards;
  for (const auto* row : tableCommonRewardPoolDao) {
    const auto levels = text::Split(row->playerLevelLimit, "-");  // "10-20"
    // Text without exactly two parts, such as "10", leaves its pool out. Both ends count, so
    // "10-20" takes in levels 10 and 20.
    if (levels.size() != 2) continue;
    const auto from = text::Parse<int>(levels[0]), to = text::Parse<int>(levels[1]);
    if (from && to && *from <= Me().level && Me().level <= *to) rewards.push_back(row->item);
  }
  return rewards;
}

int TableSeaTreasureBlo::GetCostDiamond(int type, int playTimes) {
  const auto prices = tableCostDiamondByPlayTimesDao.GetByOneIndex(type);
  if (playTimes < 1 || prices.empty()) return 0;
  const auto* price = Find(prices, &TableCostDiamondByPlayTimes::playTimes, playTimes);
  // With prices for plays 1 to 3, play 5 finds no row and costs what play 3 does, provided the
  // rows stand in rising order. The empty check above is what allows back() here.
  return (price ? price : prices.back())->needDiamond;
}
