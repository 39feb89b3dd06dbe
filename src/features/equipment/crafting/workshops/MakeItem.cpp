/*
 * Shows one recipe as a cell and works out how often the player's stock covers a price. SetItem
 * joins the ingredients, compares skill and stock, and shows one of two buttons, both of which
 * open the same page for the recipe.
 */
#include "features/equipment/crafting/workshops/MakeItem.h"

#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "features/equipment/crafting/workshops/UIMakeItemPage.h"
#include "features/equipment/crafting/workshops/UIMakeMedicine.h"
#include "queries/TableItemBlo.h"
#include "queries/TableLifeSystemMakerBlo.h"
#include "ui/pages/OpenPageFor.h"

static Class<MakeItem> makeItemEntry{"MakeItem"};

// The scarcest need sets the limit: 7 of an item needed twice and 4 of one needed once give min(7
// / 2, 4 / 1) = 3. An empty price gives 0, and so does a need whose num isn't positive, which also
// avoids a division by zero.
int MakeItem::GetCanMakeNumNoEnergy(const Items& cost) {
  int64_t most = cost.empty() ? 0 : std::numeric_limits<int>::max();
  for (const auto& need : cost)
    most = std::min(most, need->num > 0 ? Root().GetItemCountById(need->id, need->type) / need->num : 0);
  return static_cast<int>(most);
}

int MakeItem::GetCanMakeNum(const Items& cost, const msg::ItemBase& energy) {
  return cost.empty() ? 0 : std::min(GetCanMakeNumNoEnergy(cost), GetCanMakeNumNoEnergy({energy}));
}

void MakeItem::SetItem(const msg::Ref<msg::LifeItem>& recipe, int skillType) {
  item = recipe;
  type = skillType;
  const bool isEntrust = type == msg::LifeSkillType::LIFE_COMPOSE_MEDICINE && UIMakeMedicine::EntrustState;
  Items cost = item->specialItems;
  std::ranges::copy(item->generalItems, std::back_inserter(cost));
  // Entrusted work costs these items on top of the recipe's own.
  if (isEntrust) std::ranges::copy(TableLifeSystemMakerBlo::GetEntrustItems(), std::back_inserter(cost));

  const auto skill = Me().GetLifeSkillByType(type);
  // Entrusting waives the skill level but not the price.
  const bool isSkilled = isEntrust || (skill && skill->level >= item->needSkillLevel);
  const bool canMake = isSkilled && GetCanMakeNum(cost, *item->energyCost) > 0;
  btnMake.SetActive(canMake);
  materialLess.SetActive(!canMake);
  icon->InitItem(item->receivedItem->id, msg::ItemBaseType::ITEM, CommonIcon::NoCount, true);
  const auto* row = TableItemBlo::GetTableItem(item->receivedItem->id);
  itemName = std::string(FieldOr(row, &TableItem::name, ""));
  itemPropType = std::string(FieldOr(row, &TableItem::itemPropType, ""));
}

void MakeItem::OnBtnClick() { OpenPageFor<UIMakeItemPage>(*this, {type, item}); }

template ClassInfo& ClassInfo::Of<MakeItem>();
