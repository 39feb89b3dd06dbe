#pragma once
#include "data/common/TaskOrder.h"
#include "features/tasks/pages/book/UIFilterTaskTab.h"
#include "features/tasks/pages/book/UIMainTaskTab.h"
#include "features/tasks/TaskPageParam.h"
#include "ui/pages/QXPage.h"
#include "ui/tweens/UGUITweens.h"

// The player's task book. It slides in beside the scene, which moves aside so that the player stays in view. Opened
// with a TaskPageParam, or at the main story.
class UITaskPage : public QXPage {
 public:
  static TaskPageParam Sample() { return {}; }
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void DoOpen() override;
  void DoClose(bool immediately) override;

  void ShowTaskTab(int tabType, int focusTaskId);
  void ShowTaskTab(int taskId);

 private:
  std::array<UITaskTabBase*, 5> Tabs() const { return {mainTab, sideTab, personTab, teamTab, plotTab}; }
  void SlideIn();
  void SlideOut();

  UiList<Toggle> taskTabToggles{this, "taskTabToggles", 5};  // by UITaskTabType, as the tabs
  Ui<UIMainTaskTab> mainTab{this, "mainTab"};
  Ui<UIFilterTaskTab> sideTab{this, "sideTab"};
  Ui<UIDailyTaskTab> personTab{this, "personTab"}, teamTab{this, "teamTab"};
  Ui<UIPlotTaskTab> plotTab{this, "plotTab"};
  Ui<UGUITweenPosition> tweenAnim{this, "tweenAnim"};
  Ui<Node> bgRect{this, "bgRect"};  // as wide as what it covers of the screen
  Ui<Button> closeBtn{this, "closeBtn", &UITaskPage::SlideOut};
};
