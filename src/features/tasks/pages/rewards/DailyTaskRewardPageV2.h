#pragma once
#include "features/tasks/DispatchPageParams.h"
#include "ui/lists/UGUIScrollView.h"
#include "ui/pages/QXPage.h"

// What a finished daily task has brought, and the offer to take the next one at once.
class DailyTaskRewardPageV2 : public QXPage {
 public:
  using Parameter = DailyTaskRewardPageV2Param;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void HandleOnDailyActivityInfoUpdate();
  void OnButtonAgainClick();
  void ShowSteps();

  Ui<UGUIScrollView> taskRewardScrollView{this, "taskRewardScrollView"};
  Ui<UGUIScrollView> loopRewardScrollView{this, "loopRewardScrollView"};
  Ui<Text> leftTimeText{this, "leftTimeText"};
  Ui<Button> stepsBtn{this, "stepsBtn", &DailyTaskRewardPageV2::ShowSteps};
  Ui<Button> buttonOk{this, "buttonOk", &DailyTaskRewardPageV2::Close};
  Ui<Button> buttonAgain{this, "buttonAgain", &DailyTaskRewardPageV2::OnButtonAgainClick};
};
