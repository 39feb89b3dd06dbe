/*
 * Shows the rules of one kind of activity copy and, where the kind has them, its rewards by
 * weekday. The page takes the kind's number as its parameter and closes at once if that is missing
 * or unknown.
 */
#include "features/challenges/activity_copy/ActivityCopyExplainPage.h"

#include "base/Cells.h"
#include "features/challenges/activity_copy/ActivityCopyType.h"

static Class<ActivityCopyRewardsCell> activityCopyRewardsCellEntry{"ActivityCopyRewardsCell"};
static PageClass<ActivityCopyExplainPage> activityCopyExplainPageEntry{"ActiveCopyExplainPage", PopUp};

void ActivityCopyRewardsCell::Show(int weekday, int itemId, int itemType) {
  constexpr const char* days[] = {"Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday", "Sunday"};
  // Weekdays count from 1, so 1 is Monday and 7 is Sunday; a number outside that range leaves the
  // text empty.
  const char* day = At(days, weekday - 1);
  timeText = day ? T(day) : "";
  rewardRoot->InitItem(itemId, itemType, CommonIcon::NoCount, true);
}

void ActivityCopyExplainPage::DoOpen() {
  QXPage::DoOpen();
  const auto* kind = Params().Is<int>() ? ActivityCopyType::Of(Param<int>()) : nullptr;
  if (!kind) return Close();
  ExplainPageLine::AddAll(explainText, lines, kind->Rules());
  const auto days = Cells<int, int, int>(kind->RewardsByDay());
  // The whole panel is hidden for a kind without daily rewards, so no empty frame is left.
  rewardPanel.SetActive(!days.empty());
  rewardsItem.Show(days, [](ActivityCopyRewardsCell& cell, const auto& day) {
    std::apply([&](int weekday, int item, int type) { cell.Show(weekday, item, type); }, day);
  });
}

template ClassInfo& ClassInfo::Of<ActivityCopyRewardsCell>();
