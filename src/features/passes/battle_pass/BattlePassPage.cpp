/*
 * Hosts the tabs of the pass and switches between them. Opening first shows what BattlePassData
 * already holds and then asks the server; the reply comes back as ON_BP_DATA_UPDATE and settles
 * which tabs are visible. UITab counts its tabs from 1, while the enum and the page's parameter
 * count from 0, hence each + 1 and - 1.
 */
#include "features/passes/battle_pass/BattlePassPage.h"

#include "common/TaskJump.h"
#include "data/settings/GameUserData.h"
#include "features/passes/battle_pass/BattlePassData.h"
#include "features/passes/Events.h"
#include "ui/red_points/RedPointComponent.h"
#include "ui/tabs/TabLooks.h"

static PageClass<BattlePassPage> battlePassPageEntry{"UISeaPassPage"};

void BattlePassPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_BP_DATA_UPDATE, &BattlePassPage::OnUpdateData);
  On(CommonEvent::COMMON_TASK_JUMP, &BattlePassPage::OnClickTask);
  tab->InitTab({T("BP_TabLevels"), T("BP_TabDaily"), T("BP_TabWeekly"), T("BattlePassShop")},
               {this, &BattlePassPage::OnTabSwitch});
  PinRedPoint(tab->GetTabItem(Levels + 1)->node, msg::RedPointType::NAVIGATION_PASS_LEVEL_REWARD);
  PinRedPoint(tab->GetTabItem(Daily + 1)->node, msg::RedPointType::NAVIGATION_PASS_DAILY_TASK);
  OnUpdateData();
  ShowWanted();
  BattlePassData::CSEnternNavigationPass();
}

void BattlePassPage::DoReopen() {
  // Reopened without a parameter, the page stays on the tab it had.
  if (!Params().IsNone()) ShowWanted();
}

// Once, so that it stays where the player goes from there.
void BattlePassPage::ShowWanted() {
  int first = Param<int>();
  SetParams({});
  if (first == Shop && Account().isClassicServer) first = Daily;  // which has that number there
  // Parameter 2 gives tab 3; a number out of range, such as 7, gives the first tab.
  tab->SwitchTab(first >= 0 && first <= Shop ? first + 1 : 1);
}

void BattlePassPage::OnUpdateData() {
  const auto& pass = BattlePassData::Instance();
  tab->SetTabShow(Weekly + 1, !pass.WeeklyTaskItems().empty());
  tab->SetTabShow(Shop + 1, pass.openShop == 1);
}

void BattlePassPage::OnTabSwitch(int index) {
  // The nodes must stand in the order of Tab, since the index picks one by its place.
  TabLooks::ShowOnly({&levelRewards->node, &dailyTasks->node, &weeklyTasks->node, &shop->node}, index - 1);
}

void BattlePassPage::OnClickTask(int targetId) { JumpToTask(*this, targetId); }
