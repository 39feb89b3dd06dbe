#pragma once
#include "base/Callback.h"

namespace msg {
struct ItemBase;
}

// What an item from a shop is good for: its row in TableShopItemUse names one of these, and a word that goes with it.
namespace ShopItemUseLogicManager {
enum class UseType {
  kForRecruit,
  kToArena,
  kToActivityRaid,
  kForHailbell,
  kForChangeName,
  kToFormation,
  kToEquipRefine,
  kForGamePlayChance,
  kForItemUsing,
  kOpenPage,
  kNone
};

// Leads there, or uses the items. None for an item without a use.
Callback<void()> GetItemUseLogic(const msg::ItemBase& item, int count);
void UseItem(const msg::ItemBase& item, int count);  // so many of the bag, at once
}
