/*
 * Puts the pass page together from five panels, of which the level info stays outside the tabs.
 * The panels read their data themselves, so the page only decides which one shows.
 */
#pragma once
#include "features/passes/battle_pass/BPDailyTaskPanel.h"
#include "features/passes/battle_pass/BPLevelInfoPanel.h"
#include "features/passes/battle_pass/BPLevelRewardPanel.h"
#include "features/passes/battle_pass/BPShopPanel.h"
#include "features/passes/battle_pass/BPWeeklyTaskPanel.h"
#include "ui/pages/QXPage.h"
#include "ui/tabs/UITab.h"

// The pass of the season. It opens at the tab that its parameter names, the first one being 0.
class BattlePassPage : public QXPage {
 public:
  using Parameter = int;
  void DoOpen() override;
  void DoReopen() override;

 private:
  // The same order as the titles in InitTab and the nodes in OnTabSwitch; a new tab must go into
  // all three.
  enum Tab { Levels, Daily, Weekly, Shop };
  void ShowWanted();
  void OnUpdateData();
  void OnTabSwitch(int index);
  void OnClickTask(int targetId);

  Ui<UITab> tab{this, "tab"};
  Ui<BPLevelInfoPanel> levelInfoPanel{this, "levelInfoPanel"};
  Ui<BPLevelRewardPanel> levelRewards{this, "levelRewards"};
  Ui<BPDailyTaskPanel> dailyTasks{this, "dailyTasks"};
  Ui<BPWeeklyTaskPanel> weeklyTasks{this, "weeklyTasks"};
  Ui<BPShopPanel> shop{this, "shop"};
};
