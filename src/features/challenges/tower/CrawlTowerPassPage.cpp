/*
 * Shows the steps of the tower's pass and claims their rewards. Opening the page asks the server
 * for the pass; the reply is kept in serverData, and Refresh rebuilds the steps from it and the
 * reward table. Buying the pass and claiming a reward both change serverData first and then call
 * Refresh, so the list, the red dot and the buy button follow the same data.
 */
#include "features/challenges/tower/CrawlTowerPassPage.h"

#include "data/red_points/RedPointTips.h"
#include "features/rewards/ShowReceived.h"
#include "queries/TableCrawlTowerBlo.h"

static Class<CrawlTowerPassRewardIcon> crawlTowerPassRewardIconEntry{"CrawlTowerPassRewardIcon"};
static Class<CrawlTowerPassRewardItem> crawlTowerPassRewardItemEntry{"CrawlTowerPassRewardItem"};
static PageClass<CrawlTowerPassPage> crawlTowerPassPageEntry{"CrawlTowerPassPage"};

using Step = CrawlTowerPassRewardData;

void CrawlTowerPassRewardIcon::Show(const msg::ItemBase& item, bool isLocked) {
  icon = item;
  lockObj.SetActive(isLocked);
}

void CrawlTowerPassRewardItem::Show(const Step& step, Callback<void(int rewardId)> claim) {
  rewardId = step.id;
  onClaim = std::move(claim);
  targetText = step.target;
  marks = step.state;
  // Ordinary rewards are shown without a lock even in a locked step; those of the pass stay locked
  // until it is bought.
  normalReward.Show(step.normalReward,
                    [](CrawlTowerPassRewardIcon& icon, const auto& item) { icon.Show(*item, false); });
  passReward.Show(step.passReward,
                  [&](CrawlTowerPassRewardIcon& icon, const auto& item) { icon.Show(*item, !step.unlock); });
}

void CrawlTowerPassPage::DoOpen() {
  QXPage::DoOpen();
  On([this](const msg::SCEnterCrawlTowerPass& told) {
    serverData = told;
    Refresh();
  });
  On([this](const msg::SCBuyCrawlTowerPass&) {
    serverData.isBuyPass = 1;
    Refresh();
  });
  buyPassObj.SetActive(false);
  Ask(msg::CSEnterCrawlTowerPass{});
}

// With maxChapter 20, a target of 25 is Locked and a target of 20 not yet in rewards is Ready.
// Once claimed it is Taken, but buying the pass makes it Ready again until its id is in
// passRewards too.
RewardState CrawlTowerPassPage::GetRewardState(int id, int target) const {
  if (serverData.maxChapter < target) return RewardState::Locked;
  if (std::ranges::count(serverData.rewards, id) == 0) return RewardState::Ready;
  const bool isPassOwed = serverData.isBuyPass > 0 && std::ranges::count(serverData.passRewards, id) == 0;
  return isPassOwed ? RewardState::Ready : RewardState::Taken;
}

void CrawlTowerPassPage::Refresh() {
  std::vector<Step> steps;
  for (const auto* row : TableCrawlTowerBlo::GetPassRewardConfs()) {
    steps.push_back({.id = row->rewardId,
                     .target = row->target,
                     .normalReward = CommonMethod::ParseItemBase(row->reward),
                     .passReward = CommonMethod::ParseItemBase(row->passReward),
                     .state = GetRewardState(row->rewardId, row->target),
                     .unlock = serverData.isBuyPass > 0});
  }
  ShowRedPoint(msg::RedPointType::CRAWLTOWER_PASS_REWARD, Find(steps, &Step::state, RewardState::Ready));
  maxLevelText = int{serverData.maxChapter};
  buyPassObj.SetActive(serverData.isBuyPass < 1);
  scrollView.Show(steps, [this](CrawlTowerPassRewardItem& row, const Step& step) {
    row.Show(step, {this, &CrawlTowerPassPage::Claim});
  });
}

Routine CrawlTowerPassPage::AskForReward(int rewardId) {
  const auto reply = co_await Ask(msg::CSGetCrawlTowerPassReward{.rewardId = rewardId});
  if (!reply) co_return;
  // The lists are replaced, not added to, and this has to come before Refresh, which works out the
  // states from them.
  serverData.rewards = reply->rewards;
  serverData.passRewards = reply->passRewards;
  ShowReceived(reply->showRewards);
  Refresh();
}

template ClassInfo& ClassInfo::Of<CrawlTowerPassRewardIcon>();
template ClassInfo& ClassInfo::Of<CrawlTowerPassRewardItem>();
