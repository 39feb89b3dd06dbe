/*
 * Shows the rewards by rank and by score on two tabs, and what the player would get from each. The
 * score side is filled at once from the state at hand, while the rank side lists its table first
 * and waits for the server before it shows the player's own row. Both sides are filled on opening,
 * so a change of tab only swaps the panels.
 */
#include "features/challenges/secret_place/SecretRewardPage.h"

#include "features/challenges/SecretPlaceFight.h"
#include "queries/SecretPlaceFightBlo.h"

static Class<SecretRewardItem> secretRewardItemEntry{"SecretRewardItem"};
static PageClass<SecretRewardPage> secretRewardPageEntry{"SecretRewardPage"};

void SecretRewardItem::Show(const std::string& text, std::string_view rewards) {
  contentTxt = text;
  iconContent = CommonMethod::ParseItemBase(rewards);
}

void SecretRewardPage::OnCreate() {
  QXPage::OnCreate();
  // Both tabs report here. The handler looks only at the first one, so it does not matter which of
  // them changed.
  for (const auto& tab : tabs) tab->onChange.Add({this, &SecretRewardPage::SwitchRewardType});
}

void SecretRewardPage::DoOpen() {
  QXPage::DoOpen();
  settlementTime = SecretPlaceFight::Instance().existTime;
  // Called by hand, since opening the page need not change a tab.
  SwitchRewardType();
  InitPoint();
  Run(InitRank());
}

void SecretRewardPage::SwitchRewardType() {
  const bool isByPlace = tabs[0].On();
  rankPanel.SetActive(isByPlace);
  pointPanel.SetActive(!isByPlace);
}

Routine SecretRewardPage::InitRank() {
  using Row = TableSecretPlaceFightRankReward;
  const auto rows = SecretPlaceFightBlo::GetAllRankRewards();
  rankPrefab.Show(rows, [](SecretRewardItem& item, const Row* row) {
    item.Show(fmt::format("{}%-{}%", row->rankStart, row->rankEnd), row->reward);
  });
  ownRank.SetActive(false);
  // The reply itself is not used: rankPercent is read from the shared state after the wait. Until
  // then the own row stays hidden.
  co_await SecretPlaceFight::GetSecretPlaceRankInfo(msg::SecretPlaceRankType::RANK_LEVEL_RANK);
  const int percent = SecretPlaceFight::Instance().rankPercent;
  // The first row that reaches the percent wins, so the rows must rise by rankEnd. With ends of
  // 10, 30 and 100, a percent of 25 finds the second.
  const auto* own = Find(rows, [=](const Row& row) { return row.rankEnd >= percent; });
  ownRank.SetActive(true);
  ownRank->Show(fmt::format("{}%", percent), FieldOr(own, &Row::reward, ""));
}

void SecretRewardPage::InitPoint() {
  using Row = TableSecretPlaceFightScoreReward;
  const int score = SecretPlaceFight::Instance().todayScore;
  const auto rows = SecretPlaceFightBlo::GetAllScoreRewards();
  pointPrefab.Show(rows,
                   [](SecretRewardItem& item, const Row* row) { item.Show(T("equipScore", row->score), row->reward); });
  // The last row within the score wins, so these rows must rise too: of 100, 200 and 300, a score
  // of 250 reaches 200. Below the first row nothing is found, and noReward is shown.
  const auto* reached = Last(All(rows, [=](const Row& row) { return row.score <= score; }));
  noReward.SetActive(!reached);
  ownPoint->Show(T("equipScore", score), FieldOr(reached, &Row::reward, ""));
}

template ClassInfo& ClassInfo::Of<SecretRewardItem>();
