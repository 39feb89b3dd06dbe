#pragma once
#include "features/shops/SPShopPage.h"

// What the pass's own coins buy.
class BPShopPanel : public Component {
 public:
  static constexpr bool Sleeps = true;  // after a talk the same thing is chosen
  void OnEnable() override;
  void OnDisable() override { npcShopPage->DoCloseEx(); }

 private:
  Ui<SPShopPage> npcShopPage{this, "npcShopPage"};
};
