#pragma once
#include "features/war_chess/pages/level_up/WCExpBar.h"
#include "features/war_chess/pages/level_up/WCLevelUpPanel.h"
#include "features/war_chess/pages/level_up/WCLevelUpParam.h"
#include "ui/pages/QXPage.h"

// Fills the bar over a hero who has learned something, and celebrates a new level. The copy goes on when it closes.
class WCLevelUpPage : public QXPage {
 public:
  using Parameter = WCLevelUpParam;
  static constexpr auto Intended = "closes";  // without a copy
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void ShowAnim(WCExpBar& bar, int lastLv, int lastExp);
  Routine DeathCountDown();

  Ui<WCLevelUpPanel> lvPanel{this, "lvPanel"};
};
