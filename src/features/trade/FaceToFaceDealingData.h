#pragma once
#include "base/Log.h"

// A trade with another player who stands nearby.
class FaceToFaceDealingData {
 public:
  static int GetMinPriceNoRateById(int /*itemId*/) {
    NOT_BUILT("the least price of goods");
    return 0;
  }
};
