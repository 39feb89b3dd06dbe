#pragma once
#include "features/auto_chess/panels/groups/ACGroupTierItem.h"

// All that a group gives. While it is open, the group's heroes are marked on the board.
class ACGroupBuffDetailPanel : public Component {
 public:
  void SetData(int acHeroGroup, int heroNum);
  void Close();

 private:
  Ui<GroupSpriteKit> GroupSprite{this, "GroupSprite"};
  Ui<Text> GroupName{this, "GroupName"}, GroupDesc{this, "GroupDesc"};
  Cell<ACGroupTierItem> tiers{this, "tiers"};
};
