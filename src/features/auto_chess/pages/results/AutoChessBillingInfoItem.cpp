/*
 * Fills one row of the match's final table from a player's report and, if known, that player's
 * data. Init first picks between the finished and the unfinished look, then sets the name, grade
 * and ship. A finished player also gets the time, rewards, rank and heroes.
 */
#include "features/auto_chess/pages/results/AutoChessBillingInfoItem.h"

#include "base/Date.h"
#include "base/Numbers.h"
#include "features/auto_chess/ACPlayerData.h"
#include "queries/AutoChessBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableShip.h"
#include "ui/pictures/RankMedal.h"
#include "ui/pictures/ShowPicture.h"

static Class<AutoChessBillingInfoItem> autoChessBillingInfoItemEntry{"AutoChessBillingInfoItem"};

void AutoChessBillingInfoItem::Init(const msg::AutoChessPlayerReportInfo& report, const ACPlayerData* player) {
  // Rank 0 marks a player who is still in the match.
  const bool isOver = report.rank != 0;
  unFinish.SetActive(!isOver);
  finished.SetActive(isOver);
  if (player) {
    // A player without a ship of their own is shown with the default one.
    const int ship = player->shipId != 0 ? player->shipId : TableConfig::autochessDefaultShip;
    ShowPicture(*playerIcon, TextureType::SHIP, FieldOr(tableShipDao.GetById(ship), &TableShip::shipIcon, ""));
    grade = std::string(FieldOr(AutoChessBlo::GetGradeById(player->grade), &TableAutoChessGrade::gradeName, ""));
    playerName = player->nickName;
  }
  if (!isOver) return;
  waveCount = +report.waveNum;
  // The time is held between zero and one day, in milliseconds.
  const TimeSpan survived = TimeSpan::FromMilliseconds(std::clamp<int64_t>(report.endTime, 0, 86'400'000));
  battleTime = fmt::format("{:02}:{:02}", survived.Minutes(), survived.Seconds());
  ShowRewards(report);
  ShowRank(report.rank, T("Ranking", +report.rank), *rankSprite, *rankTxt);
  constexpr int mostHeroes = 100;
  // Without player data the row shows no heroes, though the report's own values still appear.
  const auto heroes = player ? player->GetHeroList(GridType::FightGrid, mostHeroes) : std::vector<ACHeroData>();
  iconPref.Show(heroes, [](HeroListItem& face, const ACHeroData& hero) { face.InitHero(hero.chessId); });
}

// What the player's card adds to the coins stands by itself.
void AutoChessBillingInfoItem::ShowRewards(const msg::AutoChessPlayerReportInfo& report) {
  rewardParent = report.rewards;
  const msg::ItemBase* coins = nullptr;
  for (const auto& reward : report.rewards) {
    if (reward && reward->type == msg::ItemBaseType::AUTO_CHESS_COIN) coins = &*reward;
  }
  const bool hasMore = report.rewardRate > 0 && coins;
  rewardRateItem.SetActive(hasMore);
  if (!hasMore) return;
  // A copy, so that the new amount doesn't change the coins in the report.
  msg::ItemBase more = *coins;
  // Widened to 64 bits before multiplying, so the product can't overflow an int. A rate of 15 on
  // 30 coins gives (450 + 99) / 100 = 5, for 4.5.
  more.num = ToInt((int64_t{report.rewardRate} * coins->num + 99) / 100);  // rounded up
  rewardRateIcon = more;
  rewardRateItemText = fmt::format("{}%", report.rewardRate);
}
