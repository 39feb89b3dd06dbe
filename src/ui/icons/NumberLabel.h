#pragma once
#include "data/player/CoinType.h"
#include "engine/text/Text.h"

// Keeps showing how much the player has of one currency, shortened where it is much.
class NumberLabel : public Component {
 public:
  Setting<CoinType> coinType{this, "coinType", CoinType::ZuanShi};
  Setting<int> intTypeFlag{this, "intTypeFlag", -1};  // from 1 on an ItemBaseType, in place of `coinType`

  void OnStart() override;
  void OnFrame() override;

 private:
  void Show();

  Ui<Text> text{this, "text"};
  int64_t m_lastCount = -1;
};
extern template ClassInfo& ClassInfo::Of<NumberLabel>();

// Keeps showing how many of one item the player holds.
class ItemNumberLabel : public Component {
 public:
  Setting<int> itemID{this, "itemID"};

  void OnStart() override { CallEvery(0, 0.5f, {this, &ItemNumberLabel::Show}); }

 private:
  void Show();

  Ui<Text> text{this, "text"};
};
extern template ClassInfo& ClassInfo::Of<ItemNumberLabel>();
