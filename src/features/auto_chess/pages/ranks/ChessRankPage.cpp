/*
 * Shows one season's ranking in a list, and the player's own rank and grade when that season is
 * the current one. DoOpen starts with the current season, and Show redoes the page on each switch.
 * Both lists, the rank and the grade come from the cache of AutoChessManager, so nothing is
 * requested here.
 */
#include "features/auto_chess/pages/ranks/ChessRankPage.h"

#include "features/auto_chess/AutoChessManager.h"
#include "local_servers/state/Things.h"
#include "queries/AutoChessBlo.h"
#include "tables/TableConfig.h"

static PageClass<ChessRankPage> chessRankPageEntry{"ChessRankPage", {.sleeps = true}};

static AutoChessCacheData& ChessStanding() { return AutoChessManager::Ins().cacheData; }

void ChessRankPage::DoOpen() {
  QXPage::DoOpen();
  Show(true);
}

const ChessRankPage::Ranks& ChessRankPage::GetRankInfos() const {
  return isCurrentSeason ? ChessStanding().currentRanks : ChessStanding().lastSeasonRanks;
}

void ChessRankPage::Show(bool currentSeason) {
  isCurrentSeason = currentSeason;
  const int rank = ChessStanding().rank;
  rankObj.SetActive(isCurrentSeason);
  gradeObj.SetActive(isCurrentSeason);
  if (isCurrentSeason) {
    // A rank below 1 means no exact place, so the text becomes the configured maximum with a plus:
    // a maximum of 100 gives "100+".
    myRank = rank < 1 ? fmt::format("{}+", TableConfig::autoChessCenterMaxPlayer) : std::to_string(rank);
    if (const auto* grade = AutoChessBlo::GetGradeById(ChessStanding().grade))
      myGrade = std::string(grade->gradeTypeName);
  }
  // GetRankInfos reads isCurrentSeason, so the flag must be set before the rows are counted.
  scrollView->Setup(static_cast<int>(GetRankInfos().size()));
  scrollView->RefreshCurrentPanel();
  previousRank.SetActive(isCurrentSeason);
  lineRight.SetActive(isCurrentSeason);
  nextRank.SetActive(!isCurrentSeason);
  lineLeft.SetActive(!isCurrentSeason);
}

void ChessRankPage::Sample() {
  auto& standing = ChessStanding();
  standing.grade = 8;
  standing.rank = 57;
  standing.currentRanks.clear();
  for (int i = 0; i < 20; ++i) {
    standing.currentRanks.push_back(
        msg::AutoChessRankPlayerInfo{sample::Other(i), 1, std::max(13 - i / 2, 1), 2300 - 90 * i});
  }
  // The last ten rows in reverse, from i = 19 down to i = 10, so the two lists differ in length
  // and order.
  standing.lastSeasonRanks = {standing.currentRanks.rbegin(), standing.currentRanks.rbegin() + 10};
}
