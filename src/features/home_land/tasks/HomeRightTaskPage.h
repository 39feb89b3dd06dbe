#pragma once
#include "features/home_land/HomeRightTaskPageParam.h"
#include "features/home_land/tasks/HomeLandDailyTaskTab.h"
#include "features/tasks/pages/SideTaskPage.h"

// The home land's tasks. Opened with a HomeRightTaskPageParam it shows that task.
class HomeRightTaskPage : public SideTaskPage {
 public:
  enum class TabType { Daily };
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void ShowTaskTab(TabType tab);

  UiList<Toggle> taskTabToggles{this, "taskTabToggles", 1};
  Ui<HomeLandDailyTaskTab> dailyTab{this, "dailyTab"};
};
