#pragma once
#include "battle/results/BattleResultPanel.h"
#include "features/war_chess/pages/result/WCResultHeroItem.h"
#include "ui/pages/QXPage.h"

// The end of a copy. A victory shows what it brings and how far the heroes have come; a defeat gives advice.
class WCResultPage : public QXPage {
 public:
  using Parameter = WCResultPageParam;
  static Parameter Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  Routine Win();
  void Lose();
  void OnPlayerClick();
  void ShowHeroLevelUp();
  void OnChosen(const Any& advice);

  Ui<Node> shotEffect{this, "shotEffect"}, background{this, "background"}, line{this, "line"};
  Ui<Node> turnGetEffectAnchor{this, "turnGetEffectAnchor"};
  Ui<Button> winPanelCloseMask{this, "winPanelCloseMask", &WCResultPage::OnPlayerClick};
  Cell<WCResultHeroItem> heroLevelUpPrefab{this, "heroLevelUpPrefab"};
  Ui<BattleResultPanel> lsPanel{this, "lsPanel"};
  bool hasShownHeroSummary = false;
};
