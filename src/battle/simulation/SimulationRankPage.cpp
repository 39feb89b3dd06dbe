/*
 * Shows the ranking that TeamBossActivityManager keeps. Sample sends the request, while DoOpen
 * paints what is already there and repaints on each update, so the answer may come before or after
 * the page opens.
 */
#include "battle/simulation/SimulationRankPage.h"

#include "common/Requests.h"
#include "features/bosses/invade/TeamBossActivityManager.h"
#include "features/ranks/UIRankInfo.h"
#include "protocol/boss.h"
#include "protocol/ranking.h"

static PageClass<SimulationRankPage> simulationRankPageEntry{"SimulationRankPage", FullPage};

void SimulationRankPage::Sample() { Ask(msg::CSGetTeamBossRankInfo{}); }

void SimulationRankPage::DoOpen() {
  QXPage::DoOpen();
  const Callback<void()> show{this, &SimulationRankPage::ReciveRankData};
  TeamBossActivityManager::Instance().OnRankInfoUpdate.Add(show);
  // Remove needs the same callback that was added, so the lambda keeps a copy.
  Lasting().Add([show] { TeamBossActivityManager::Instance().OnRankInfoUpdate.Remove(show); });
  ReciveRankData();
}

void SimulationRankPage::ReciveRankData() {
  const auto& boss = TeamBossActivityManager::Instance();
  // Chosen by the rank in the entry, not by its position in the list.
  top3Cell.Show(boss.allRanks | std::views::filter([](const auto& entry) { return entry->rank <= 3; }),
                [](TopThreeCell& cell, const auto& entry) { cell.SetData(entry, "SimulationBattleRankFightPower"); });
  scroll.Show(boss.allRanks, [](UIRankInfo& row, const auto& entry, int index) {
    row.onClick = [](const msg::RankInfo& player) { CommonMethod::SendOtherPlayerInfoMsg(player.sid, player.pid); };
    row.SetRankInfo(entry, index);
  });
  if (boss.selfRank) {
    myInfo->SetRankInfo(boss.selfRank, true);
  } else {
    // SetRankInfo switches the line on again once a rank of one's own arrives.
    myInfo.SetActive(false);
  }
}
