/*
 * Compares a price with what the player holds, part by part, and shows the same comparison on
 * icons.
 */
#include "features/heroes/materials/PriceIcons.h"

#include "data/player/StaticData.h"
#include "features/bag/ItemTipsPageParam.h"
#include "ui/pages/PageManager.h"

static int64_t Held(const msg::ItemBase& part) { return Root().GetItemCountById(part.id, part.type); }

bool PriceIcons::IsCovered(const ItemList& price) {
  // Holding exactly the number asked for is enough, and an empty price counts as covered.
  return std::ranges::all_of(price, [](const auto& part) { return Held(*part) >= part->num; });
}

bool PriceIcons::Show(Cell<CommonIcon>& icons, const ItemList& price) {
  icons.Show(price, [](CommonIcon& icon, const auto& part) {
    icon.Refresh(*part, CommonIcon::NoCount, true);
    icon.SetNumStytle(Held(*part), part->num);
    // The id is copied because a press may come after the price list is gone.
    icon.ClickItemFunc = [id = part->id] {
      OpenPage("ItemTipsPage", ItemTipsPageParam{.itemTipsType = ItemTipsType::GetPathTip, .itemId = id});
    };
  });
  return IsCovered(price);
}
