#pragma once
#include "protocol/Enumerations.h"

namespace KraTaskInfoUtility {
// Which picture stands for a currency in a text: "<sprite=1>". -1 for what has none.
constexpr int GetCointSpriteType(int coinType) {
  using enum msg::ItemBaseType;
  constexpr int sprites[] = {3, 3, 1, 0, 2};
  return coinType >= DIAMOND && coinType <= COIN3 ? sprites[coinType - DIAMOND] : -1;
}
}
