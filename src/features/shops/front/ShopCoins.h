#pragma once
#include "ui/icons/NumberLabel.h"
#include "ui/pictures/GroupSpriteKit.h"

class ShopCoin : public Component {
 public:
  void Show(int itemBaseType);

 private:
  Ui<GroupSpriteKit> icon{this, "icon"};
  Ui<NumberLabel> number{this, "number"};
};

// What the player has of the currencies that count in a shop, for the bar above it.
class ShopCoins : public Component {
 public:
  void ShowForCounter(int shopType);
  void ShowForMall(int shopType);  // on classic servers only, beside the usual ones

 private:
  void Show(const std::vector<int>& types);
  Cell<ShopCoin> coin{this, "coin"};
};
extern template ClassInfo& ClassInfo::Of<ShopCoins>();
