/*
 * Turns one reward record into a titled row of icons.
 */
#include "features/tasks/pages/rewards/DailyTaskRewardInfinityScrollViewItem.h"

#include "protocol/task.h"
#include "tables/TableTextBlo.h"

static Class<DailyTaskRewardInfinityScrollViewItem> dailyTaskRewardRowEntry{"DailyTaskRewardInfinityScrollViewItem"};

void DailyTaskRewardInfinityScrollViewItem::SetData(const msg::SingleReward& reward) {
  // Steps count from 1; anything lower, such as the -1 for the whole round, gets the special
  // title.
  titleText =
      reward.step < 1 ? T("text_task_daily_task_reward_special") : T("text_task_daily_task_reward", reward.step);
  iconRoot = reward.rewards;
  // Needs the icons that the assignment above has set up, in the same order as the rewards.
  for (size_t i = 0; i < reward.rewards.size(); ++i) iconRoot->Icons()[i]->SetBindMark(reward.rewards[i]->bind);
}
