/*
 * Declares a card that tells all about its errand at once, goal and rewards included, and so needs
 * no detail panel.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/daily.h"
#include "ui/icons/CommonIconCreateTools.h"

// An errand for a team. Once it is accepted, its button looks for one.
class TeamTaskItem : public Component {
 public:
  void SetData(const msg::Ref<msg::DailyTaskInfo>& info);

 private:
  void SetBtnStyle(int state);
  void TeamButton();

  Ui<TextureKit> taskIcon{this, "taskIcon"};
  Ui<Text> taskName{this, "taskName"}, taskRequreLevel{this, "taskRequreLevel"};
  Ui<Text> taskTarget{this, "taskTarget"}, taskDesc{this, "taskDesc"};
  Ui<CommonIconCreateTools> rewards{this, "rewards"};
  Ui<Button> accBtn{this, "accBtn", &TeamTaskItem::TeamButton};
  Ui<Text> btnText{this, "btnText"};
  // Takes the place of accBtn once the errand is finished.
  Ui<Node> finishBtn{this, "finishBtn"};

  // Read again at each click; while it is empty, the button does nothing.
  msg::Ref<msg::DailyTaskInfo> dailyInfo;
};
