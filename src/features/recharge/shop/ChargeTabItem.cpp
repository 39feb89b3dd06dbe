/*
 * Fills a shop tab button with its caption, free-gift mark and chosen state.
 */
#include "features/recharge/shop/ChargeTabItem.h"

static Class<ChargeTabItem> chargeTabItemEntry{"ChargeTabItem"};

void ChargeTabItem::Init(const std::string& words, bool hasFreeGift, bool isChosen) {
  text = words;
  redPoint.SetActive(hasFreeGift);
  SetChosen(isChosen);
}
