/*
 * Shows the ranking list and the player's own place in it. Opening the page sends a request, and
 * the answer arrives later as an event that fills the player's line and then the rows. Until then
 * the page keeps its initial texts.
 */
#include "features/mini_games/catch_puzzle/CatchActionRankPage.h"

#include "data/Events.h"
#include "data/progress/RankData.h"
#include "tables/TableConfig.h"

static Class<CatchActionRankPageItem> catchActionRankPageItemEntry{"CatchActionRankPageItem"};
static PageClass<CatchActionRankPage> catchActionRankPageEntry{"CatchRankPage", PopUp};

void CatchActionRankPage::DoOpen() {
  QXPage::DoOpen();
  // Listening starts before the request goes out, so the answer cannot slip by.
  On(CommonEvent::GET_CATCH_ACTION_RANK_LIST, &CatchActionRankPage::OnReciveCatchActionStepRankData);
  RankData::SendGetCatchActionRankData();
}

void CatchActionRankPage::OnReciveCatchActionStepRankData(const Ranks& topRank,
                                                          const msg::Ref<msg::CatchActionRankItem>& selfRank) {
  // A player without an entry is shown from a default-made item, so both own texts are still
  // written.
  SetMyRankData(selfRank ? *selfRank : msg::CatchActionRankItem());
  scrollView.Show(topRank, [](CatchActionRankPageItem& row, const auto& entry) {
    row.SetData(entry->rank, entry->name, entry->steps, entry->sid);
  });
}

void CatchActionRankPage::SetMyRankData(const msg::CatchActionRankItem& mine) {
  // With the default limit, 9999 steps are shown, while 10000 or 0 give "--".
  const bool isTold = mine.steps != 0 && mine.steps <= maxSteps;
  mySteps = isTold ? T("CatchActionRankStepDesc", mine.steps) : "--";
  const int limit = TableConfig::CatchActionRankMaxNum;
  // Were the limit 100, rank 100 would show as a number, 101 as the text naming the limit, and 0
  // as outside the ranking.
  myRank = mine.rank > limit ? T("CatchActionRankMaxNum", limit)
           : mine.rank < 1   ? T("Rank_OutSide")
                             : std::to_string(mine.rank);
}

void CatchActionRankPageItem::SetData(int rank, const std::string& name, int steps, int serverId) {
  // The shade follows the rank and not the row's position: ranks 1 and 3 are dark, rank 2 is not.
  darkBg.SetActive(rank % 2 != 0);
  playerRank = rank;
  playerName = T("CatchActionRankPlayerName", serverId, name);
  playerSteps = T("CatchActionRankStepDesc", steps);
}
