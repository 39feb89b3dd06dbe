/*
 * Shows a recipe by its product's name and picture, with how many can be made, and opens the make
 * page for it. SetItem has to come before Make, which passes on the stored recipe.
 */
#include "features/equipment/crafting/workshops/GemItem.h"

#include "features/equipment/crafting/workshops/MakeItem.h"
#include "features/equipment/crafting/workshops/UIMakeItemPage.h"
#include "queries/TableItemBlo.h"
#include "ui/pages/OpenPageFor.h"

static Class<GemItem> gemItemEntry{"GemItem"};

void GemItem::SetItem(const msg::Ref<msg::LifeItem>& recipe) {
  CurrentItem = recipe;
  const auto* row = TableItemBlo::GetTableItem(recipe->receivedItem->id);
  nameText = std::string(FieldOr(row, &TableItem::name, ""));
  if (row) gemTexture = row->icon;
  // Special and general materials are joined, so that a lack of either limits the number.
  MakeItem::Items cost = recipe->specialItems;
  std::ranges::copy(recipe->generalItems, std::back_inserter(cost));
  const int allNum = MakeItem::GetCanMakeNum(cost, *recipe->energyCost);
  // 999 is still written out; from 1000 on it reads \"999+\".
  makeNumText = allNum < 1000 ? std::to_string(allNum) : "999+";
}

void GemItem::Make() { OpenPageFor<UIMakeItemPage>(*this, {msg::LifeSkillType::LIFE_COMPOSE_JUMBO, CurrentItem}); }

template ClassInfo& ClassInfo::Of<GemItem>();
