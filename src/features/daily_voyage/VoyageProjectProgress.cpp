/*
 * Turns the day's points into a bar and a row of chest marks. ShowContent sets the target that
 * OnFrame eases the slider towards, and a reward reply updates the mark with the same reward id.
 */
#include "features/daily_voyage/VoyageProjectProgress.h"

#include "base/Find.h"
#include "base/Numbers.h"
#include "features/rewards/ShowReceived.h"
#include "protocol/daily.h"
#include "tables/TableDailyActiveReward.h"

static Class<VoyageProjectProgress> voyageProjectProgressEntry{"VoyageProjectProgress"};

void VoyageProjectProgress::ShowContent(int activeValue, const std::vector<int>& hasGetRewardIds) {
  const auto chests = tableDailyActiveRewardDao.CacheList();
  // The last row stands for the full bar, so the table must rise by needActive; an empty one gives
  // 0 and leaves bar and marks untouched.
  const int most = FieldOr(Last(chests), &TableDailyActiveReward::needActive, 0);
  activeText = activeValue;
  if (most < 1) return;
  curActiveVal = Clamp01(Ratio(activeValue, most));
  mark.Show(chests, [&](ActiveRewardMark& each, const TableDailyActiveReward* chest) {
    each.SetItem(activeValue, *chest, most, std::ranges::count(hasGetRewardIds, chest->rewardId) > 0);
  });
}

void VoyageProjectProgress::OnFrame() {
  const float value = progressSlider->Value();
  // Closes a hundredth of the remaining gap per call: from 0 towards 1 it reaches 0.01, then
  // 0.0199.
  progressSlider = value + (curActiveVal - value) * 0.01f;
}

void VoyageProjectProgress::OnReceiveActiveRewardMsg(const msg::SCGetDailyActiveReward& reply) {
  for (const auto& each : mark.Shown()) {
    if (each->RewardID() != reply.rewardId) continue;
    each->UpdateMarkState();
    ShowReceived(reply.rewards);
  }
}
