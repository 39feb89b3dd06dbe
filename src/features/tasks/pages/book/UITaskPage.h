#pragma once
#include "features/tasks/pages/book/UIFilterTaskTab.h"
#include "features/tasks/pages/book/UIMainTaskTab.h"
#include "features/tasks/pages/SideTaskPage.h"
#include "features/tasks/TaskOrder.h"
#include "features/tasks/TaskPageParam.h"

// The player's task book. Opened with a TaskPageParam, or at the main story.
class UITaskPage : public SideTaskPage {
 public:
  static constexpr auto Intended = "fight:detailButton";  // what was unfolded is folded again
  static TaskPageParam Sample() { return {}; }
  void OnCreate() override;
  void OnEnable() override;
  void DoOpen() override;
  void DoReopen() override;
  void DoClose(bool immediately) override;

  void ShowTaskTab(int tabType, int focusTaskId);
  void ShowTaskTab(int taskId);

 private:
  void ShowWanted();
  std::array<UITaskTabBase*, 5> Tabs() const { return {mainTab, sideTab, personTab, teamTab, plotTab}; }

  UiList<Toggle> taskTabToggles{this, "taskTabToggles", 5};  // by UITaskTabType, as the tabs
  Ui<UIMainTaskTab> mainTab{this, "mainTab"};
  Ui<UIFilterTaskTab> sideTab{this, "sideTab"};
  Ui<UIDailyTaskTab> personTab{this, "personTab"}, teamTab{this, "teamTab"};
  Ui<UIPlotTaskTab> plotTab{this, "plotTab"};
};
