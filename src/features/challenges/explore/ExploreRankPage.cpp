/*
 * Shows the player's own rank and the ranking list once the server has answered; until then the
 * rank is blank.
 */
#include "features/challenges/explore/ExploreRankPage.h"

#include "features/challenges/ExploreDataManager.h"
#include "features/challenges/ScoreRankItem.h"

static PageClass<ExploreRankPage> exploreRankPageEntry{"ExploreRankPage"};

void ExploreRankPage::DoOpen() {
  QXPage::DoOpen();
  myRank = "";
  nobody.SetActive(false);
  Run(SelectRankTab());
}

Routine ExploreRankPage::SelectRankTab() {
  const auto reply = co_await ExploreDataManager::CSExploreRankGet();
  // Without a reply the rank stays blank and the notice for an empty list stays hidden.
  if (!reply) co_return;
  myRank = int{reply->myRank};
  scroll.Show(reply->infos,
              [](ScoreRankItem& row, const auto& info, int index) { row.SetRankInfo(*info, index, "None"); });
  nobody.SetActive(reply->infos.empty());
}
