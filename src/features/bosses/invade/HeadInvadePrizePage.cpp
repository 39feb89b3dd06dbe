/*
 * Shows what each band of places in the team boss ranking brings, and apart from that the band the
 * player falls in. The bands come from SimulationBattleBlo and the rank from the selfRank that
 * TeamBossActivityManager keeps. The page sends no request itself, so the ranking must have been
 * asked for and answered before it opens, or the player's own part stays hidden.
 */
#include "features/bosses/invade/HeadInvadePrizePage.h"

#include "features/bosses/invade/TeamBossActivityManager.h"
#include "protocol/ranking.h"
#include "queries/SimulationBattleBlo.h"
#include "tables/ItemStrings.h"

static PageClass<HeadInvadePrizePage> headInvadePrizePageEntry{"HeadInvadePrizePage", PopUp};
static Class<HeadInvadePrizeCell> headInvadePrizeCellEntry{"HeadInvadePrizeCell"};

// Gives 0 while no rank of the player's own is known; DoOpen relies on 0 lying outside every band.
static int OwnRank() {
  const auto& own = TeamBossActivityManager::Instance().selfRank;
  return own ? int{own->rank} : 0;
}

void HeadInvadePrizeCell::InitData(const TableTeamBossRankReward& reward, bool my) {
  content = CommonMethod::ParseItemBase(reward.rewards);
  rankTxt = my                                   ? fmt::format("{}%", OwnRank())
            : reward.startRank == reward.endRank ? T("Ranking", reward.startRank)
                                                 : T("TeamBossAward", reward.startRank, reward.endRank);
}

void HeadInvadePrizePage::Sample() { TeamBossActivityManager::Instance().selfRank = msg::RankInfo{.rank = 12}; }

void HeadInvadePrizePage::DoOpen() {
  QXPage::DoOpen();
  const auto bands = SimulationBattleBlo::GetAllRankRewards();
  prefab.Show(bands,
              [](HeadInvadePrizeCell& cell, const TableTeamBossRankReward* band) { cell.InitData(*band, false); });
  const int rank = OwnRank();
  // Both ends of a band count: rank 12 fits a band from 11 to 20, and so would 11 or 20. Rank 0
  // finds nothing, which hides ownPart.
  const auto* band = Find(bands, [rank](const TableTeamBossRankReward& each) {
    return rank > 0 && each.startRank <= rank && rank <= each.endRank;
  });
  ownPart.SetActive(band);
  if (band) own->InitData(*band, true);
}
