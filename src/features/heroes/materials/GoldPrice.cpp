/*
 * Shows a price in gold in a colour that tells whether it can be paid, and places a bubble above
 * it when one is needed.
 */
#include "features/heroes/materials/GoldPrice.h"

#include "common/ShopDataMethod.h"
#include "engine/layout/Rect.h"
#include "engine/widgets/Theme.h"
#include "protocol/Enumerations.h"

static Class<GoldPrice> goldPriceEntry{"GoldPrice"};

void GoldPrice::SetMain(int64_t gold) {
  cost = gold;
  // Remembered once, before the first recolouring; read later, it could be the red of a price that
  // was too high.
  if (!usual) usual = amount->Color();
  amount = gold;
  amount->SetColor(ShopDataMethod::IsGoldEnough(gold) ? *usual : Color(theme::PaleBad));
  if (!ShopDataMethod::CreateTipWhenNeeded(bubble, msg::ItemBaseType::COIN3, gold, 0, 0, node)) return;
  auto& place = bubble->GetOrAdd<Rect>();
  // Anchored to the top edge with its pivot at the bottom, so the bubble stands above the price, 2
  // units away.
  place.SetAnchors({bubbleSide, 1}, {bubbleSide, 1});
  place.SetPivot({bubbleSide, 0});
  place.SetAnchored({0, 2});
}
