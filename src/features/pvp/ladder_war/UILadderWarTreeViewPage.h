#pragma once
#include "features/pvp/ladder_war/LadderWarPage.h"
#include "features/pvp/ladder_war/UITabPage_RaceTree.h"
#include "ui/effects/EffectLoader.h"

class LadderWarRegionTab : public Component {
 public:
  Ui<Toggle> toggle{this, "toggle"};
  Ui<Text> regionName{this, "regionName"};
  Ui<Node> myRegionIcon{this, "myRegionIcon"};  // where the player comes from
};

// The brackets of the four regions, and the ways to all else of the ladder war.
class UILadderWarTreeViewPage : public LadderWarPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void OnCreate() override;
  void ShowRegion(int index);
  void PageRefresh();
  Routine ShowSeasonStartEffect();
  void OpenTopRace();

  Ui<Text> title{this, "title"};
  UiList<LadderWarRegionTab> regionBtns{this, "regionBtns", 4};
  Ui<UITabPage_RaceTree> tree{this, "tree"};
  Ui<LadderWarMenu> menu{this, "menu"};
  Ui<Button> topRaceBtn{this, "topRaceBtn", &UILadderWarTreeViewPage::OpenTopRace};
  Ui<Button> winnerBtn{this, "winnerBtn", &UILadderWarTreeViewPage::OpenWinners};
  Ui<Node> topRaceBtnEffect{this, "topRaceBtnEffect"}, winnerBtnEffect{this, "winnerBtnEffect"};
  Ui<EffectLoader> seasonStartEffect{this, "seasonStartEffect"};
  static inline bool seasonStartEffectPlayed = false;  // once for each start of the client
};
