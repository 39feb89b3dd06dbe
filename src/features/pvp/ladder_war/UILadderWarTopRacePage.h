/*
 * Lays out the page of the top race around a bracket component that draws the groups itself, so
 * the page keeps only titles and buttons. The back button opens the page with the region brackets.
 */
#pragma once
#include "features/pvp/ladder_war/LadderWarPage.h"
#include "features/pvp/ladder_war/UITabPage_RaceTree.h"

// The last four players, the final and the match for the third place.
class UILadderWarTopRacePage : public LadderWarPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void PageRefresh();
  void OpenRegions() { OpenPage("UILadderWarTreeViewPage"); }

  Ui<Text> pageTitle{this, "pageTitle"}, thirdTitle{this, "thirdTitle"};
  Ui<UITabPage_RaceTree> tree{this, "tree"};
  Ui<LadderWarMenu> menu{this, "menu"};
  Ui<Button> backBtn{this, "backBtn", &UILadderWarTopRacePage::OpenRegions};
  Ui<Button> winnerBtn{this, "winnerBtn", &UILadderWarTopRacePage::OpenWinners};
  Ui<Node> winnerBtnEffect{this, "winnerBtnEffect"};
};
