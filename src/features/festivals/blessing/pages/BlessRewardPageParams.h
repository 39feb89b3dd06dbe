#pragma once
#include "data/common/ItemStrings.h"

// For "BlessRewardPage".
struct BlessRewardPageParams {
  ItemList rewards{};
  int cardNum = 1;
};
