/*
 * Lists the reports of the finished match, best rank first, and sends the quit message when the
 * player closes the page. Without score data the list is empty.
 */
#include "features/auto_chess/pages/results/AutoChessBillingInfoPage.h"

#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/pages/ranks/AutoChessDuanPage.h"

static PageClass<AutoChessBillingInfoPage> autoChessBillingInfoPageEntry{"AutoChessBillingInfoPage"};

void AutoChessBillingInfoPage::DoOpen() {
  QXPage::DoOpen();
  const auto& match = AutoChessManager::Ins().cacheData;
  auto reports =
      match.overScoreData ? match.overScoreData->reportInfos : std::vector<msg::Ref<msg::AutoChessPlayerReportInfo>>();
  // The sort below reads through each entry, so nulls must go first.
  std::erase(reports, nullptr);
  // Rank 0 is still playing and goes last: ranks 3, 0, 1 become 1, 3, 0.
  std::ranges::stable_sort(reports, {}, [](const auto& report) { return std::pair{report->rank == 0, +report->rank}; });
  pref.Show(reports, [&](AutoChessBillingInfoItem& row, const auto& report) {
    row.Init(*report, match.GetPlayerData(report->playerId).get());
  });
}

void AutoChessBillingInfoPage::ClosePage() {
  Close();
  AutoChessManager::SendCSAutoChessPlayerQuit();
}

void AutoChessBillingInfoPage::Sample() { AutoChessDuanPage::Sample(); }
