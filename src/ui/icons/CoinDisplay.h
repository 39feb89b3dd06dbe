#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/GroupSpriteKit.h"

namespace msg {
struct ItemBase;
}

// A price: the small picture of its currency, and the amount.
class CoinDisplay : public Component {
 public:
  void SetData(const msg::ItemBase& item, int64_t cost);  // the item's own count does not matter

  void OnCreate() override;

 private:
  Ui<GroupSpriteKit> icon{this, "icon"};
  Ui<Text> coinLabel{this, "coinLabel"};
};
