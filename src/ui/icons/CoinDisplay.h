#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/GroupSpriteKit.h"

// A price: the small picture of its currency, and the amount.
class CoinDisplay : public Component {
 public:
  void SetData(int itemBaseType, int64_t cost);

 private:
  Ui<GroupSpriteKit> icon{this, "icon"};
  Ui<Text> coinLabel{this, "coinLabel"};
};
