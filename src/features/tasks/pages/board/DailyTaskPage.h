#pragma once
#include "features/tasks/pages/board/SingleTaskPanel.h"
#include "features/tasks/pages/board/TeamTaskPanel.h"
#include "ui/pages/QXPage.h"

// The board with the day's errands, for one player and for teams. Opened with a DailyTaskPageParam.
class DailyTaskPage : public QXPage {
 public:
  void OnCreate() override;
  void DoOpen() override;

 private:
  void ClickUIEvent(const std::string& taskType);
  void UIChange(const std::string& taskType);
  void ReciveSCGetDailyTaskList(const msg::SCGetDailyTaskList& reply);
  void ReciveSCAcceptDailyTask(const msg::SCAcceptDailyTask& reply);

  UiList<Toggle> tabs{this, "tabs", 2};
  Ui<SingleTaskPanel> singleTaskPanel{this, "singleTaskPanel"};
  Ui<TeamTaskPanel> teamTaskPanel{this, "teamTaskPanel"};

  std::optional<msg::SCGetDailyTaskList> dailyTaskList;
  std::string curType = "Single";
};
