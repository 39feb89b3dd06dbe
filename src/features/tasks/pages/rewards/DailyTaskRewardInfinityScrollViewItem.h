/*
 * Declares the row that DailyTaskRewardPage repeats: a title for the step and the icons of its
 * rewards.
 */
#pragma once
#include "engine/text/Text.h"
#include "ui/icons/CommonIconCreateTools.h"

namespace msg {
struct SingleReward;
}

// What one step has brought.
class DailyTaskRewardInfinityScrollViewItem : public Component {
 public:
  void SetData(const msg::SingleReward& reward);

 private:
  Ui<Text> titleText{this, "titleText"};
  Ui<CommonIconCreateTools> iconRoot{this, "iconRoot"};
};
