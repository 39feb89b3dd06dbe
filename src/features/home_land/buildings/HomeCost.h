#pragma once
#include "data/items/ItemAmounts.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIconCreateTools.h"

// Shows what something costs, and how much of it the player has. Answers whether that is enough.
inline bool ShowHomeCost(CommonIconCreateTools& icons, std::string_view cost) {
  const auto items = CommonMethod::ParseItemBase(cost);
  icons.RefreshUI(&items, true);
  return std::ranges::all_of(items, [](const auto& item) { return CommonMethod::IsCostEnough(*item); });
}
