/*
 * Declares a panel that opens with an errand and is closed by its own button. Closing only hides
 * it; the contents stay until the next OpenTaskInfo.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/daily.h"
#include "ui/icons/CommonIconCreateTools.h"

// Everything about one errand.
class SingleTaskDetial : public Component {
 public:
  void OpenTaskInfo(const msg::DailyTaskInfo& info);

 private:
  void CloseActivityInfo() { node.SetActive(false); }

  Ui<TextureKit> taskIcon{this, "taskIcon"};
  Ui<Text> taskName{this, "taskName"}, taskLevelRequire{this, "taskLevelRequire"}, taskTarget{this, "taskTarget"};
  Ui<Text> taskStyle{this, "taskStyle"}, taskDesc{this, "taskDesc"};
  // Holds the errand's rewards.
  Ui<CommonIconCreateTools> taskRoot{this, "taskRoot"};
  Ui<Button> closeInfo{this, "closeInfo", &SingleTaskDetial::CloseActivityInfo};
};
