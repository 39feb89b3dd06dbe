/*
 * Declares the panel with an activity's details, which OpenActivityInfo fills and shows and the
 * close button hides again.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/daily.h"
#include "ui/icons/CommonIconCreateTools.h"

// What one of the day's activities is about, and what it gives.
class ActivityDailyDetail : public Component {
 public:
  void OpenActivityInfo(const msg::DailyActivityInfo& info);

 private:
  // Only the node is switched off; the old contents stay until the next OpenActivityInfo
  // overwrites them.
  void CloseDailyActivityInfo() { node.SetActive(false); }

  Ui<TextureKit> activityIcon{this, "activityIcon"};
  Ui<Text> activityName{this, "activityName"}, activityTime{this, "activityTime"}, activityDesc{this, "activityDesc"};
  Ui<CommonIconCreateTools> activityRoot{this, "activityRoot"};
  Ui<Button> closeInfo{this, "closeInfo", &ActivityDailyDetail::CloseDailyActivityInfo};
};
