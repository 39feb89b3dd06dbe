#pragma once
#include "engine/templates/Ui.h"

// Makes a currency of the top bar lead to where more of it is found.
class CoinRouter : public Component {
 public:
  enum class CoinType {
    GOLD,
    BLUE_DIAMOND,
    DIAMOND,
    COIN,
    HERO_SOUL,
    UR_SOUL,
    Union_Bounty_Coin,
    IDOLVOTE_COIN,
    Reputation,
    NewWorldPersonBossCoin,
    LadderCoin,
    UnionWarCoin,
    FashionCoin,
    DollarCoin  // sold in the store
  };
  Setting<CoinType> coinType{this, "coinType"};

  void OnEnable() override;
  void OnClick();
  void OnClick(PointerEvent&) override { OnClick(); }
};
extern template ClassInfo& ClassInfo::Of<CoinRouter>();
