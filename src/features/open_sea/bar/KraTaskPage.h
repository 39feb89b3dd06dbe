#pragma once
#include "features/open_sea/KraTaskPageParam.h"
#include "features/tasks/pages/book/UITaskTabBase.h"
#include "features/tasks/pages/SideTaskPage.h"

class KraDailyTaskTab : public UITaskListTab {
 public:
  void Refresh() override;
  void FocusOnTask(int taskId) override;
};

// The tasks of the open sea in full. Opened with a KraTaskPageParam, or without.
class KraTaskPage : public SideTaskPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  Ui<KraDailyTaskTab> dailyTab{this, "dailyTab"};
};
