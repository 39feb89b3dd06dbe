#pragma once
#include "features/pvp/ladder_war/UII_LadderWarPopMenu.h"
#include "features/pvp/ladder_war/UILadderWarRaceGrp.h"

// The bracket of a region or of the top race, where players are looked up and bet on. Its outline says where the groups
// stand, "group0" and so on in the server's order, and the times of the stages, "time0" and so on.
class UITabPage_RaceTree : public Component {
 public:
  void ShowRegion(int index);

 private:
  void OnCreate() override;
  void Refresh();
  void OnClickPlayer(const LadderWarPlayerData& player, const Node& cell);
  void OnClickCheckBtn(const LadderWarPlayerData& player);
  void OnClickBetBtn(const LadderWarPlayerData& player) { Run(Bet(player)); }
  void OnClickCheckGrpBtn(const LadderWarRaceGrp& group);
  Routine Bet(LadderWarPlayerData player);

  Ui<UII_LadderWarPopMenu> popMenu{this, "popMenu"};
  int regionIndex = 0;
};
