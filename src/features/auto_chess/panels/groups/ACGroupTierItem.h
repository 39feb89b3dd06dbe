#pragma once
#include "engine/text/Text.h"
#include "features/auto_chess/panels/groups/GroupTier.h"
#include "ui/pictures/GroupSpriteKit.h"

// One step of what a group gives.
class ACGroupTierItem : public Component {
 public:
  void Show(const GroupTier& tier);
  void Show(const GroupTier& tier, bool isReached);  // bright once enough heroes stand on the board

 private:
  Maybe<GroupSpriteKit> HeadSprites{this, "HeadSprites"};
  Ui<Text> ChessNumTxt{this, "ChessNumTxt"}, BuffTxt{this, "BuffTxt"};
  Maybe<Node> DescBg{this, "DescBg"};
};
