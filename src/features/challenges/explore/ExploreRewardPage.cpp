/*
 * Shows two kinds of rewards on two tabs: those for reaching a score, which can be claimed, and
 * those for a place in the ranking, which are only displayed. The ranking rows come from a table
 * and are there at once, while the score rows wait for the server. Claiming sends the score as the
 * key, and the reply brings the list from which the rows are drawn again.
 */
#include "features/challenges/explore/ExploreRewardPage.h"

#include "features/challenges/ExploreDataManager.h"
#include "features/rewards/ShowReceived.h"
#include "queries/ExploreDataBlo.h"
#include "queries/TableTitleBlo.h"

static Class<ExploreRankRwdItem> exploreRankRwdItemEntry{"ExploreRankRwdItem"};
static PageClass<ExploreRewardPage> exploreRewardPageEntry{"ExploreRewardPage"};

// An end of -1 stands for all who come after.
void ExploreRankRwdItem::SetData(const TableExploreRankReward& row) {
  constexpr float usual = 30, first = 48;
  // Three forms: 1 to 1 shows "1" in the larger size, 4 to 10 shows "4-10", and 51 to -1 uses the
  // text for the last rank with 51.
  const bool isOnePlace = row.rankStart == row.rankEnd;
  rank = isOnePlace          ? text::Of(row.rankStart)
         : row.rankEnd == -1 ? T("explore_last_rank", row.rankStart)
                             : fmt::format("{}-{}", row.rankStart, row.rankEnd);
  rank->SetSize(isOnePlace && row.rankStart == 1 ? first : usual);
  title.SetActive(row.titleIcon != 0);
  items.SetActive(row.titleIcon == 0);
  // A row with a title shows that title and not its items, so the reward column counts only where
  // titleIcon is 0.
  if (row.titleIcon == 0) {
    items = CommonMethod::ParseItemBase(row.reward);
  } else if (const auto* won = TableTitleBlo::GetTitleItem(row.titleIcon)) {
    title = won->icon;
  }
}

void ExploreRewardPage::OnCreate() {
  QXPage::OnCreate();
  // Added here rather than in DoOpen, where each opening would add the handlers once more.
  for (const auto& tab : tabs) tab->onChange.Add({this, &ExploreRewardPage::OnSwitchPanel});
}

void ExploreRewardPage::DoOpen() {
  QXPage::DoOpen();
  scoreText = T("equipScore", ExploreDataManager::Instance().myIntegral);
  rankItem.Show(ExploreDataBlo::GetAllRankRewards(),
                [](ExploreRankRwdItem& item, const auto* row) { item.SetData(*row); });
  OnSwitchPanel();
  Run(Fetch());
}

void ExploreRewardPage::OnSwitchPanel() {
  scorePanel.SetActive(tabs[0].On());
  rankPanel.SetActive(tabs[1].On());
}

Routine ExploreRewardPage::Fetch() {
  if (const auto reply = co_await Ask(msg::CSExploreScoreRewardList{})) UpdateRewards(reply->infos);
}

void ExploreRewardPage::UpdateRewards(const Infos& infos) {
  scoreItem.Show(infos, [this](ScoreRewardItem& item, const auto& info) {
    item.Show(info->score, info->rewards, StepRewards(info->state),
              [this, score = int{info->score}] { Run(CSExploreScoreReward(score)); });
  });
}

Routine ExploreRewardPage::CSExploreScoreReward(int score) {
  const auto reply = co_await Ask(msg::CSExploreScoreReward{.score = score});
  // On failure the rows stay as they are, so the reward can be asked for again.
  if (!reply) co_return;
  ShowReceived(reply->rewards);
  UpdateRewards(reply->infos);
}

void ExploreRewardPage::Sample() { ExploreDataManager::CSExploreInfo(); }

template ClassInfo& ClassInfo::Of<ExploreRankRwdItem>();
