#pragma once
#include "features/home_land/HomeRightTaskPageParam.h"
#include "features/home_land/tasks/HomeLandDailyTaskTab.h"
#include "ui/pages/QXPage.h"
#include "ui/tweens/UGUITweens.h"

// The home land's tasks beside the player, who stays in view. Opened with a HomeRightTaskPageParam it shows that task.
class HomeRightTaskPage : public QXPage {
 public:
  enum class TabType { Daily };
  void OnDisable() override;
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void ShowTaskTab(TabType tab);
  void PlayTween();
  void CloseTween();

  UiList<Toggle> taskTabToggles{this, "taskTabToggles", 1};
  Ui<HomeLandDailyTaskTab> dailyTab{this, "dailyTab"};
  Ui<UGUITweenPosition> tweenAnim{this, "tweenAnim"};
  Ui<Node> bgRect{this, "bgRect"};  // as wide as what it covers of the screen
  Ui<Button> closeBtn{this, "closeBtn", &HomeRightTaskPage::CloseTween};
};
