#pragma once
#include "data/items/BagCell.h"

enum class FragType { frag, soul };

// What a hero's next star takes: cards that are cut from its fragments and souls.
struct HeroFragData {
  int fragItemId = 0, soulItemId = 0;
  int soulExchangeFragNum = 0;  // pieces in a full card
  int needCardNum = 0;
};

struct FragItemData {
  std::shared_ptr<CellInfo> cellData{};
  HeroFragData heroFragData{};
  FragType type = FragType::frag;
  int count = 0;       // pieces on this card
  int indexValue = 0;  // tells it from others of the same item
};
