/*
 * Shows the ranking by total rank. DoOpen clears what an earlier opening left, then Show waits for
 * the reply and fills the list; when the activity is over the page closes with a tip instead.
 */
#include "features/challenges/secret_place/SecretRankPage.h"

#include "features/challenges/ScoreRankItem.h"
#include "features/challenges/SecretPlaceFight.h"

static PageClass<SecretRankPage> secretRankPageEntry{"SecretRankPage"};

void SecretRankPage::DoOpen() {
  QXPage::DoOpen();
  myRank = "";
  nobody.SetActive(false);
  if (!SecretPlaceFight::Instance().IsOver()) return void(Run(Show()));
  Tip(T("SecretActivityEndTip"));
  Close();
}

Routine SecretRankPage::Show() {
  const auto reply = co_await SecretPlaceFight::GetSecretPlaceRankInfo(msg::SecretPlaceRankType::TOTAL_RANK);
  // Without a reply the own rank stays blank and the sign for an empty list stays hidden.
  if (!reply) co_return;
  myRank = reply->my ? text::Of(reply->my->rank) : "";
  scroll.Show(reply->infos,
              [](ScoreRankItem& row, const auto& info, int index) { row.SetRankInfo(*info, index, "Not"); });
  nobody.SetActive(reply->infos.empty());
}
