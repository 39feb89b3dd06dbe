/*
 * Carries what was drawn to the page that reveals it.
 */
#pragma once
#include "tables/ItemStrings.h"

// For "BlessRewardPage".
struct BlessRewardPageParams {
  ItemList rewards{};
  // 1 plays the single card, another value the fan.
  int cardNum = 1;
};
