/*
 * Declares a card that holds on to the errand it was last given, so that its clicks act on that
 * one.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/daily.h"
#include "ui/pictures/TextureKit.h"

// An errand for one player.
class SingleTaskItem : public Component {
 public:
  void SetData(const msg::Ref<msg::DailyTaskInfo>& info);
  // Set by the owner of the card, which decides where the details are shown.
  Callback<void(const msg::DailyTaskInfo&)> explain;

 private:
  void SetBtnStyle(int state);
  void IconClick();
  void ClickReciveTask();

  Ui<Button> card{this, "card", &SingleTaskItem::IconClick};
  Ui<TextureKit> taskIcon{this, "taskIcon"};
  Ui<Text> taskName{this, "taskName"}, taskLevel{this, "taskLevel"};
  Ui<Button> accept{this, "accept", &SingleTaskItem::ClickReciveTask};
  Ui<Node> alreadyAcc{this, "alreadyAcc"}, alreadyFinish{this, "alreadyFinish"};

  // Empty until the first SetData; both click handlers check for that.
  msg::Ref<msg::DailyTaskInfo> taskInfo;
};
