#pragma once
#include "ui/rewards/CommonTaskItem.h"

// The week's tasks, and how much of what they may give has come.
class BPWeeklyTaskPanel : public Component {
 public:
  void OnEnable() override;

 private:
  void Refresh();

  Ui<Text> progressTxt{this, "progressTxt"};
  Ui<TaskInfinityScrollView> scroll{this, "scroll"};
};
