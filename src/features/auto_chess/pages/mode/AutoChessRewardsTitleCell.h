#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/GroupSpriteKit.h"

struct TableAutoChessSeasionTitle;

// A title that the season gives, and to whom.
class AutoChessRewardsTitleCell : public Component {
 public:
  void Init(const TableAutoChessSeasionTitle& table);

 private:
  Ui<GroupSpriteKit> sensonTitle{this, "sensonTitle"}, spaecialTitle{this, "spaecialTitle"};
  Ui<Text> rankName{this, "rankName"};
  Ui<Node> curMask{this, "curMask"};
};
