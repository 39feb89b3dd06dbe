#pragma once
#include "engine/widgets/Button.h"
#include "protocol/home_land.h"
#include "ui/pictures/TextureKit.h"

// One fight of a raid: who fought on each side, and who won. The attackers are on the left.
class HomeABattleCell : public Component {
 public:
  void SetHomeABattleCell(const msg::Ref<msg::HomeLandClientFightResult>& result);

 private:
  void OnClickPlayFight();

  Ui<Text> leftFightPower{this, "leftFightPower"}, rightFightPower{this, "rightFightPower"};
  Ui<Node> leftRoot{this, "leftRoot"}, rightRoot{this, "rightRoot"};
  Ui<Node> leftNone{this, "leftNone"}, rightNone{this, "rightNone"};
  Cell<TextureKit> leftHeroIcon{this, "leftHeroIcon"}, rightHeroIcon{this, "rightHeroIcon"};
  Ui<Node> lWinIcon{this, "lWinIcon"}, lFailedIcon{this, "lFailedIcon"};
  Ui<Node> rWinIcon{this, "rWinIcon"}, rFailedIcon{this, "rFailedIcon"};
  Ui<Button> playbackBtn{this, "playbackBtn", &HomeABattleCell::OnClickPlayFight};
  msg::Ref<msg::HomeLandClientFightResult> oneResult;
};
