/*
 * Shows the damage ranking of one captain with the reward for each place. On opening, the page
 * listens for the ranking, empties the view, picks the captain and asks the server; SetRankData
 * fills the list whenever an answer arrives. Places come from sorting by damage, except the
 * player's own, which the server sends.
 */
#include "features/bounty/captains/BountyBossRankPage.h"

#include "data/player/PlayerData.h"
#include "features/bounty/BountyHuntData.h"
#include "features/bounty/captains/BossHours.h"
#include "features/bounty/captains/TableBountyHuntBossRewardBlo.h"
#include "features/bounty/Events.h"
#include "tables/ItemStrings.h"
#include "tables/TableBountyHuntBoss.h"

static PageClass<BountyBossRankPage> bountyBossRankPageEntry{"BountyBossRankPage", PopUp};
static Class<BountyBossRankCell> bountyBossRankCellEntry{"BountyBossRankCell"};

void BountyBossRankCell::Refresh(const BountyBossRankData& data) {
  constexpr int named = 100;
  const int rank = data.index + 1;
  place->Show(rank, rank < 1 ? T("Rank_OutSide") : rank > named ? T("BountyBossRankHundred") : T("Ranking", rank));
  m_playerName = data.playerName;
  m_playerDamage = data.damage;
  m_content = CommonMethod::ParseItemBase(data.showRewards);
}

void BountyBossRankPage::Sample() { Data<BountyHuntData>().wantedBossId = 1; }

void BountyBossRankPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::SCBountyHuntBossDamageRank, &BountyBossRankPage::SetRankData);
  SetRankData({.selfRank = -1});
  // SetRankData has just turned this on for the empty list.
  m_tempTips.SetActive(false);  // until the server has said so
  BountyHuntData::RequestSyncBossInfo(ShownBoss());
}

// The one that is open now, or else the last that was.
int BountyBossRankPage::ShownBoss() {
  const auto& data = Data<BountyHuntData>();
  int shown = data.wantedBossId;
  if (shown > 0) return shown;
  std::optional<Date> latest;
  for (const auto& boss : data.WantedBossList) {
    const auto* row = tableBountyHuntBossDao.GetById(boss->bossId);
    const auto hours = row ? BossHours::Of(row->openTime) : std::nullopt;
    if (!hours) continue;
    // A captain that opens later today last opened yesterday. At 15:00, one of 12:30 counts from
    // today and one of 20:30 from the day before, so the first is shown.
    const Date today = hours->Today(), opening = today > BossHours::Now() ? today - TimeSpan(TimeSpan::PerDay) : today;
    if (latest && opening <= *latest) continue;
    latest = opening;
    shown = boss->bossId;
  }
  return shown;
}

static std::string DamageText(double damage) {
  constexpr double thousands = 9999;
  const auto rounded = [](double number) { return fmt::format("{}", std::nearbyint(number * 10) / 10); };
  // The unit text is asked for with nothing in it and put behind the number, so 12345 becomes 12.3
  // and the unit.
  return damage > thousands ? rounded(damage / 1000) + T("Coin_font_w", "") : rounded(damage);
}

static std::string_view RewardOf(int bossId, int rank) {
  constexpr int noEnd = -1;
  for (const auto* band : TableBountyHuntBossRewardBlo::GetTableBountHuntBossByOneIndex(bossId)) {
    // A band from 4 to 10 has maxRank 4 and minRank 10, so rank 7 matches. Rank -1, outside the
    // ranking, brings nothing.
    if (rank > 0 && rank >= band->maxRank && (band->minRank == noEnd || band->minRank >= rank))
      return band->showRewards;
  }
  return {};
}

void BountyBossRankPage::SetRankData(const msg::SCBountyHuntBossDamageRank& rank) {
  auto hurts = rank.bossDamageInfos;
  // Equal damage keeps the server's order.
  std::ranges::stable_sort(hurts, std::greater(), [](const auto& hurt) { return double{hurt->damage}; });
  // bossId is copied into the callback, which then needs nothing from the message.
  m_scroll.Show(hurts, [bossId = int{rank.bossId}](BountyBossRankCell& cell, const auto& hurt, int i) {
    cell.Refresh({i, hurt->playerName, DamageText(hurt->damage), RewardOf(bossId, i + 1)});
  });
  // The cell adds the 1 again, so a selfRank of -1 reads as outside the ranking.
  m_selfItem->Refresh(
      {rank.selfRank - 1, Me().playerName, DamageText(rank.selfDamage), RewardOf(rank.bossId, rank.selfRank)});
  m_tempTips.SetActive(hurts.empty());
}
