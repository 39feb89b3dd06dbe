#pragma once
#include "features/pvp/ladder_war/LadderWarTreeData.h"
#include "ui/pages/QXPage.h"

// A page of the ladder war. Whoever looks at one is called to their own fights.
class LadderWarPage : public QXPage {
 public:
  void DoOpen() override;

 protected:
  static LadderWarTreeData& Tree();
  void OpenWinners();  // not before the war is over
};

// The ways that lead from its pages to what lies beside the bracket.
class LadderWarMenu : public Component {
 private:
  void OpenRewards() { OpenPage("UILadderWarRewardPage"); }
  void OpenHistory() { OpenPage("UILadderWarNiceHistoryPage"); }
  void OpenRules();

  Ui<Button> rewardBtn{this, "rewardBtn", &LadderWarMenu::OpenRewards};
  Ui<Button> niceBtn{this, "niceBtn", &LadderWarMenu::OpenHistory};
  Ui<Button> ruleBtn{this, "ruleBtn", &LadderWarMenu::OpenRules};
};
