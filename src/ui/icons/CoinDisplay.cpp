#include "ui/icons/CoinDisplay.h"

#include "data/common/Currencies.h"
#include "engine/templates/Class.h"

static Class<CoinDisplay> entry{"CoinDisplay"};

void CoinDisplay::SetData(int itemBaseType, int64_t cost) {
  icon = CommonMethod::GetCoinUIIcon(itemBaseType);
  coinLabel = cost;
}
