#pragma once
#include "features/shops/SPShopPage.h"

// What the pass's own coins buy.
class BPShopPanel : public Component {
 public:
  void OnEnable() override;
  void OnDisable() override { npcShopPage->DoCloseEx(); }

 private:
  Ui<SPShopPage> npcShopPage{this, "npcShopPage"};
};
