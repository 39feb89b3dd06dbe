/*
 * Hosts a hub on a page of its own: the parameters go in before the hub opens, and the hub closes
 * before the page.
 */
#include "features/welfare/ActivityWelfarePage.h"

static PageClass<ActivityWelfarePage> activityWelfarePageEntry{"ActivityWelfarePage"};

void ActivityWelfarePage::DoOpen() {
  QXPage::DoOpen();
  hub->onChosen = [this] { SetParams(hub->Param()); };  // it comes back with the same activity
  hub->SetParamManual(Params());
  hub->DoOpenManual();
}

void ActivityWelfarePage::DoClose(bool immediately) {
  hub->DoCloseManual();
  QXPage::DoClose(immediately);
}
