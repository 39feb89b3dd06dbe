/*
 * Runs a page of three tabs, each with its own target list, and shows one list at a time. The
 * captains' tab depends on the BountyHuntBoss switch: while that is off, the tab has a lock, its
 * list isn't requested on opening, and a tap on it brings at most a tip.
 */
#include "features/bounty/BountyHuntPage.h"

#include "features/bounty/BountyHuntData.h"
#include "features/bounty/Events.h"
#include "framework/config/GameConfig.h"
#include "framework/switches/SwitchManager.h"
#include "queries/TableSwitchConditionBlo.h"

static PageClass<BountyHuntPage> bountyHuntPageEntry{"BountyHuntPage"};
static Class<BountyTab> bountyTabEntry{"BountyTab"};

static bool AreCaptainsOpen() { return SwitchManager::Instance().GetSwitchStates("BountyHuntBoss"); }

void BountyHuntPage::OnCreate() {
  for (int i = 0; i < tabs.Count(); ++i) {
    tabs[i].toggle->onChange.Add([this, i](bool isOn) {
      // A change of tab also turns the old toggle off, and that must not open its list again.
      if (isOn) OnClickTab(i);
    });
  }
}

void BountyHuntPage::DoOpen() {
  QXPage::DoOpen();
  const auto showOpenCaptain = [this] { tabs[captains].redPoint.SetActive(Data<BountyHuntData>().wantedBossId != 0); };
  On(CommonEvent::SCBountyHuntBossList, showOpenCaptain);
  // Also run right away, as the boss list may have come before the page was opened.
  showOpenCaptain();
  if (AreCaptainsOpen()) BountyHuntData::RequestSyncBountyHuntBossList();
  tabs[captains].lock.SetActive(!AreCaptainsOpen());
  tabs[captains].node.SetActive(GameConfig::AuditTag == 0);
  tabs[0].toggle->SetQuiet(true);
  OpenChildPage(0);
}

void BountyHuntPage::OpenChildPage(int pageNum) {
  shownTab = pageNum;
  // The order has to match that of the tabs, since pageNum is the index into both.
  TargetListBase* const targetList[] = {&*wanted, &*accepted, &*captainList};
  for (TargetListBase* list : targetList) list->Hide();
  wanted->CloseWindows();
  targetList[pageNum]->Show();
}

void BountyHuntPage::OnClickTab(int tab) {
  if (tab != captains || AreCaptainsOpen()) return OpenChildPage(tab);
  // The tap has already moved the toggle, so it is set back to the tab whose list is still shown.
  tabs[shownTab].toggle->SetQuiet(true);
  if (const auto* row = TableSwitchConditionBlo::GetTableSwitchCondition("BountyHuntBoss"))
    Tip(T("Switch_GradeOpen", row->switchChineseName, row->conditionParam));
}
