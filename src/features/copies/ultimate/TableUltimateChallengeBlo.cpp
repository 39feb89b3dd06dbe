/*
 * Selects chapters for the player's kind of server and turns reward rows into labelled bands of
 * ranks.
 */
#include "features/copies/ultimate/TableUltimateChallengeBlo.h"

#include "data/player/PlayerData.h"

std::vector<TableUltimateChapter*> TableUltimateChallengeBlo::GetAllShowedChapters() {
  return All(tableUltimateChapterDao, &TableUltimateChapter::isShow, 1, &TableUltimateChapter::newServer,
             Me().isNewServerHeroSkill);
}

std::vector<TableUltimateChapter*> TableUltimateChallengeBlo::GetChapterInfos(int chapter) {
  return All(tableUltimateChapterDao.GetByOneIndex(chapter), &TableUltimateChapter::newServer,
             Me().isNewServerHeroSkill);
}

std::vector<UCRewardItemParams> TableUltimateChallengeBlo::GetRankRewards(int rankId) {
  std::vector<UCRewardItemParams> bands;
  const auto rows = GetReward(rankId);
  for (const auto* row : rows) {
    const auto& [before, after] = std::tie(row->rankBefore, row->rankAfter);
    // The last row is known by its address, so the order of the rows matters; without rows the
    // loop, and with it back(), is not reached.
    const bool isLast = row == rows.back();
    // Ranks 11 to 20 read 11-20, and 1 to 1 reads 1. A last row that begins at 101 reads 100, the
    // rank just before it.
    std::string label = fmt::to_string(isLast ? before - 1 : before);
    if (!isLast && before != after) label += fmt::format("-{}", after);
    bands.push_back({label, before, after, isLast, CommonMethod::ParseItemBase(row->itemReward)});
  }
  return bands;
}
