/*
 * Shows the price of a forge step and tells whether the player can pay it. Show keeps the price
 * and draws it, gold apart from the items; Missing compares that kept price with what the player
 * holds at the moment of the call. Afford builds its answer on Missing, so it does not depend on
 * how old the display is.
 */
#include "features/equipment/refine/ForgeCost.h"

#include "base/Find.h"
#include "common/ShopDataMethod.h"
#include "data/items/ItemLooks.h"
#include "data/player/StaticData.h"
#include "engine/widgets/Theme.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/effects/UIEffectManager.h"

static Class<ForgeCost> forgeCostEntry{"ForgeCost"};

using msg::ItemBaseType::COIN3;

void ForgeCost::Show(const ItemList& wanted) {
  price = wanted;
  const auto gold = Find(price, &msg::ItemBase::type, COIN3);
  // A price without gold counts as 0, which hides the number.
  const int64_t amount = gold ? gold->num : 0;
  costGold.SetActive(amount > 0);
  costGold = amount;
  costGold->SetColor(Root().GetItemCountById(0, COIN3) < amount ? theme::Bad : theme::Ink);
  ShopDataMethod::CreateTipWhenNeeded(exchangeTip, COIN3, amount, 0, 40, costGold->node);
  const auto others = All(price, [](const msg::ItemBase& item) { return item.type != COIN3; });
  costItem.Show(others, [](CommonIcon& icon, const auto& item) {
    icon.InitItem(item->id, item->type, CommonIcon::NoCount, true);
    icon.SetNumStytle(Root().GetItemCountById(item->id, item->type), item->num);
  });
}

ItemList ForgeCost::Missing() const {
  return All(price, [](const msg::ItemBase& item) { return Root().GetItemCountById(item.id, item.type) < item.num; });
}

// Nothing missing gives true at once. If only gold is short, Pay decides; otherwise a tip appears
// and the answer is false, with the item named if it is the only one.
Payment ForgeCost::Afford() const {
  const ItemList missing = Missing();
  // Pay gets the full price, not the gap: with 500 wanted and 200 held it is given 500.
  if (missing.size() == 1 && missing[0]->type == COIN3) return Pay(COIN3, missing[0]->num);
  if (missing.size() > 1) Tip(T("materialLess"));
  if (missing.size() == 1) Tip(T("res_num_less", CommonMethod::GetCommonName(missing[0]->id, missing[0]->type)));
  // Wraps an answer that is already known, so callers can await both outcomes in the same way.
  return Payment(std::make_shared<const bool>(missing.empty()));
}

void ForgeCost::Glow() {
  for (const auto& icon : costItem.Shown())
    UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Refine_jinglian_kuang, &icon->node);
}

// The one instantiation that the extern declaration in the header relies on.
template ClassInfo& ClassInfo::Of<ForgeCost>();
