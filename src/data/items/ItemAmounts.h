#pragma once
#include <cstdint>

namespace msg {
struct ItemBase;
}

// What the player has, and whether it is enough.
namespace CommonMethod {
int64_t GetItemNumByItemBase(const msg::ItemBase& item);  // of items and of every currency
bool IsMaterialEnough(const msg::ItemBase* item);         // knows only some currencies: see `GetItemCountById`
bool IsCostEnough(const msg::ItemBase& cost);
int GetItemBagType(int itemId);  // the BagType where it lies
}
