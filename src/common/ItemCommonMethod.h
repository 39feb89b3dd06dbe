#pragma once
#include "tables/ItemStrings.h"

enum class ItemCombineCategory { Exp, Currency, Equipment, Item, Other };

// A way of merging. All of them merge alike so far.
struct ItemCombineRule {};
namespace ItemCombineRules {
inline constexpr ItemCombineRule DefaultRule, RewardRule;
}

// How lists of rewards are put in order for the player. Items that are none are left out.
namespace ItemCommonMethod {
constexpr int NoLimit = -1;
// 0 for one that no table knows.
int GetItemStackSize(const msg::ItemBase& item, const ItemCombineRule& rule = ItemCombineRules::DefaultRule);
ItemCombineCategory GetItemCombineCategoty(int itemType);

// Adds items to the stacks of `result`, then to new ones. Bound and unbound ones never share a stack.
void ItemCombine(const ItemList& items, ItemList& result, bool sortItems = false,
                 const ItemCombineRule& rule = ItemCombineRules::DefaultRule);

// By category, then the better ones first.
void SortItemBase(ItemList& items);

// Adds items to `result` in small piles, the more there are the larger; money and experience stay whole.
void ItemSplit(const ItemList& items, ItemList& result);
}
