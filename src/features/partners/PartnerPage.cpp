/*
 * Switches between an info tab and a task tab, and relays events to the widgets that show the
 * partners. RefreshPage activates the part that matches btnId and hides the other, so btnId has to
 * be set before it runs.
 */
#include "features/partners/PartnerPage.h"

#include "features/partners/Events.h"
#include "features/partners/PartnerData.h"
#include "ui/shared_pages/ExplainPage.h"

using namespace CommonEvent;

static PageClass<PartnerPage> partnerPageEntry{"PartnerPage"};

void PartnerPage::DoOpen() {
  QXPage::DoOpen();
  On(ON_REFRESH_PARTNER_INFO_PAGE, [this] { infoPage->RefreshPage(); });
  On(PARTNER_BOTTOM_REFRESH_UN_EFFECT, [this](int level, int exp) {
    // Level 0 stands for a player without partners, for whom the task tab shows its empty notice.
    partnerTask->ShowNoTask(level == 0);
    bottom->RefreshOnOpenPartner(level, exp);
  });
  On(PARTNER_TASK_REFRESH_SLIDER, [this](int level, int exp) { bottom->RefreshOnGetAward(level, exp); });
  On(LEAVE_PARTNER, &PartnerPage::Close);
  tabArray[btnId].SetQuiet(true);
  RefreshPage();
}

void PartnerPage::OnClickTab(int tabId) {
  // std::exchange stores the new tab and returns the old one, so a click on the tab already open
  // refreshes nothing.
  if (std::exchange(btnId, tabId) != tabId) RefreshPage();
}

void PartnerPage::RefreshPage() {
  infoPage.SetActive(btnId == info);
  partnerTask.SetActive(btnId == task);  // and asks for the tasks
  if (btnId == info) PartnerData::CSEnterPartner();
}

void PartnerPage::OnClickExplainPage() { OpenPage<ExplainPage>({.type = ExplainType::PartnerPageExplain}); }
