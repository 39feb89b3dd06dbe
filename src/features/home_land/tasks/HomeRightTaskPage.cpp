/*
 * Opens the side page on its single daily tab, and goes to a certain task if the parameter names
 * one.
 */
#include "features/home_land/tasks/HomeRightTaskPage.h"

static PageClass<HomeRightTaskPage> homeRightTaskPageEntry{"HomeRightTaskPage", PopUp};

void HomeRightTaskPage::DoOpen() {
  SideTaskPage::DoOpen();
  ShowTaskTab(TabType::Daily);
}

void HomeRightTaskPage::DoClose(bool immediately) {
  dailyTab->Hide();
  SideTaskPage::DoClose(immediately);
}

void HomeRightTaskPage::ShowTaskTab(TabType tab) {
  taskTabToggles[std::to_underlying(tab)].SetQuiet(true);
  dailyTab->Show();
  // The page may be opened without this parameter, so its type is checked before it is read.
  if (Params().Is<HomeRightTaskPageParam>()) dailyTab->FocusOnTask(Param<HomeRightTaskPageParam>().taskId);
}
