#include "features/heroes/materials/GoldPrice.h"

#include "common/ShopDataMethod.h"
#include "engine/widgets/Theme.h"
#include "protocol/Enumerations.h"

static Class<GoldPrice> goldPriceEntry{"GoldPrice"};

void GoldPrice::SetMain(int64_t gold) {
  cost = gold;
  if (!usual) usual = amount->Color();
  amount = gold;
  amount->SetColor(ShopDataMethod::IsGoldEnough(gold) ? *usual : Color(theme::Bad));
  ShopDataMethod::CreateTipWhenNeeded(bubble, msg::ItemBaseType::COIN3, gold, 0, 46, node);
}
