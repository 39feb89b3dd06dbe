#pragma once
#include "features/auto_chess/pages/explain/IconDetailPanel.h"
#include "features/auto_chess/panels/groups/ACGroupTierItem.h"

struct TableAutoChessGroup;

// What a group gives to so many of its heroes on the board.
class HeroBuffDetailPanel : public IconDetailPanel {
 public:
  void Show(const TableAutoChessGroup& group, const Rect& icon);

 private:
  Ui<GroupSpriteKit> detailPanelBuffIcon{this, "detailPanelBuffIcon"};
  Ui<Text> groupName{this, "groupName"}, groupDesc{this, "groupDesc"};
  Cell<ACGroupTierItem> multiplyItem{this, "multiplyItem"};
};
