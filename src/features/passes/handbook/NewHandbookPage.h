#pragma once
#include "features/passes/handbook/NewHandbookStagePanel.h"
#include "ui/pages/QXPage.h"
#include "ui/tabs/UITab.h"

// The seafarer's handbook leads the player through the game, stage by stage and day by day. What it shows comes afresh
// at each opening.
class NewHandbookPage : public QXPage {
 public:
  static constexpr auto Intended = "fight:stageLeftArrow";  // it comes back to the stage that the player is in
  void DoOpen() override;

 private:
  void OnEntered(const msg::SCEnterNauticalManual& reply);
  void SwitchTab(int index);
  void CheckRedPoint() const;

  void OnClaim(int taskId);
  Routine ClaimStageTask(int taskId);
  Routine ClaimDailyTask(int taskId);
  void OnClickGetStageReward() { Run(ClaimStageReward(stagePanel->CurStageIndex())); }
  Routine ClaimStageReward(int stage);
  void OnClickTaskJump(int jumpId);

  enum Tab { Stages = 1, Daily };
  Ui<UITab> tab{this, "tab"};
  Ui<Node> stageContent{this, "stageContent"};
  Ui<NewHandbookStagePanel> stagePanel{this, "stagePanel"};
  Ui<Node> dailyPanel{this, "dailyPanel"};
  Ui<TaskInfinityScrollView> dailyTasks{this, "dailyTasks"};

  Handbook handbook;
  int curTabIndex = Stages;
  bool stageRefreshFlag = false;  // the next answer is only to bring the book up to date
};
