/*
 * Lists what the arena pays for each band of ranks, under the player's own rank. That rank is
 * whatever AreanDefensiveData holds at the moment of opening; the page doesn't ask the server for
 * it.
 */
#include "features/pvp/arena/ArenaRewardRankPage.h"

#include "features/pvp/AreanDefensiveData.h"
#include "features/pvp/arena/ArenaRankRewardBlo.h"
#include "tables/TableConfig.h"
#include "ui/pictures/RankMedal.h"

static Class<ArenaRankItem> arenaRankItemEntry{"ArenaRankItem"};
static PageClass<ArenaRewardRankPage> arenaRewardRankPageEntry{"ArenaRewardPage", PopUp};

void ArenaRankItem::InitData(const ArenaRewardDictItem& band) {
  const std::string words = T(band.islast ? "arenaRankAfter" : "Ranking", band.rankId);
  // The last band is open-ended, so 0 is passed in place of its first rank, and it isn't shown as
  // a single place.
  ShowRank(band.islast ? 0 : band.index, words, *spriteKit, *rankId);
  root = band.rewards;
}

void ArenaRewardRankPage::DoOpen() {
  QXPage::DoOpen();
  const int own = AreanDefensiveData::Instance().areanRank;
  dayTime = std::string(TableConfig::arenaRewardGrantTime);
  // A rank of 0 or less means that the player has no place yet.
  rank = own > 0 ? T("Ranking", own) : T("Rank_OutSide");
  scroll.Show(ArenaRankRewardBlo::GetArenaRankRewards(),
              [](ArenaRankItem& row, const auto& band) { row.InitData(band); });
}
