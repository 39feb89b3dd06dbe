#pragma once
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"

class UIUnionRankRewardItem : public Component {
 public:
  void SetData(int rank);  // the tier: 1 to 3 are ranks, the others have several

 private:
  Ui<Text> text{this, "text"};
  Ui<GroupSpriteKit> spriteKitLeft{this, "spriteKitLeft"}, spriteKitRight{this, "spriteKitRight"};
};

// The titles that a union's rank brings.
class UIUnionRankRewardPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  Cell<UIUnionRankRewardItem> item{this, "item"};
};
