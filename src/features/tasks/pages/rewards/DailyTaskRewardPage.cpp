/*
 * Lists the rewards of a daily task step by step, with those of the whole round as the last row.
 * Opened without its own kind of parameter, the page closes at once.
 */
#include "features/tasks/pages/rewards/DailyTaskRewardPage.h"

#include "features/tasks/pages/rewards/DailyTaskRewardInfinityScrollViewItem.h"

static PageClass<DailyTaskRewardPage> dailyTaskRewardPageEntry{"DailyTaskRewardPage", PopUp};

DailyTaskRewardPageParam DailyTaskRewardPage::Sample() {
  using CommonMethod::ParseItemBase;
  return {.loopRewardList = ParseItemBase("4,0,12000;1001,214011,1"),
          .singleRewardList = {msg::SingleReward{.step = 1, .rewards = ParseItemBase("4,0,3000;1001,212001,2")},
                               msg::SingleReward{.step = 2, .rewards = ParseItemBase("4,0,4000;1001,211002,1")}}};
}

void DailyTaskRewardPage::DoOpen() {
  if (!Params().Is<DailyTaskRewardPageParam>()) return Close();
  const auto param = Param<DailyTaskRewardPageParam>();
  auto rewards = param.singleRewardList;
  // The round is added as one more record, so a single row type serves both; step -1 selects its
  // special title.
  rewards.push_back(msg::SingleReward{.step = -1, .rewards = param.loopRewardList});
  rewardScrollView.Show(rewards,
                        [](DailyTaskRewardInfinityScrollViewItem& row, const auto& reward) { row.SetData(*reward); });
}
