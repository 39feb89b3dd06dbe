#pragma once
#include "engine/templates/Ui.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

class UnionFightPlayer;

// The player's one or two ships of the sea fight. The one that sails now is large, and those that are lost are marked.
class UFFleetIcons : public Component {
 public:
  void InitIcon(const UnionFightPlayer& own);
  void PlaySwap(const UnionFightPlayer& own);  // the next one takes over
  void MarkDead(bool first, bool second);

 private:
  void Place(const UnionFightPlayer& own, float seconds);
  Ui<Node> shipTeam1{this, "shipTeam1"}, shipTeam2{this, "shipTeam2"};
  Ui<GroupSpriteKit> iconCamp1{this, "iconCamp1"}, iconCamp2{this, "iconCamp2"};
  Ui<TextureKit> headIcon{this, "headIcon"}, secondHeadIcon{this, "secondHeadIcon"};
  Ui<Node> iconDeadMak1{this, "iconDeadMak1"}, iconDeadMak2{this, "iconDeadMak2"};
  Ui<Node> secondIcon{this, "secondIcon"}, secondNoIcon{this, "secondNoIcon"};
};
