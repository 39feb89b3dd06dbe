#pragma once
#include "data/common/ItemStrings.h"

enum class ItemCombineCategory { Exp, Currency, Equipment, Item, Other };

// How lists of rewards are put in order for the player. Items that are none are left out.
namespace ItemCommonMethod {
constexpr int NoLimit = -1;
int GetItemStackSize(const msg::ItemBase& item);  // 0 for one that no table knows
ItemCombineCategory GetItemCombineCategoty(int itemType);

// Adds items to the stacks of `result`, then to new ones. Bound and unbound ones never share a stack.
void ItemCombine(const ItemList& items, ItemList& result, bool sortItems = false);

// By category, then the better ones first.
void SortItemBase(ItemList& items);

// Adds items to `result` in small piles, the more there are the larger; money and experience stay whole.
void ItemSplit(const ItemList& items, ItemList& result);
}
