/*
 * Shows one stack of gems and its selection mark. SetUnit stores the stack's index, and a click
 * hands it back to the list's callback.
 */
#include "features/equipment/crafting/workshops/GemCombineItem.h"

static Class<GemCombineItem> gemCombineItemEntry{"GemCombineItem"};

void GemCombineItem::SetUnit(const GemCombineUnit& unit, bool isSelected, Callback<void(int)> clicked) {
  index = unit.index;
  onToggle = std::move(clicked);
  icon->InitItem(unit.gemId, msg::ItemBaseType::ITEM, unit.count, false);
  selectedImage.SetActive(isSelected);
}

template ClassInfo& ClassInfo::Of<GemCombineItem>();
