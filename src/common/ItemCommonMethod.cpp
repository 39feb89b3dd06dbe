/*
 * Merges, sorts and splits lists of items. Merging tops up entries already in the result before it
 * cuts the remainder into new piles, and splitting uses the same cutter with a small pile size.
 * The category found from an item's type decides both its place in the order and whether it may be
 * split.
 */
#include "common/ItemCommonMethod.h"

#include "protocol/common.h"
#include "queries/TableCoinInfoBlo.h"
#include "queries/TableItemBlo.h"

using CombineKind = ItemCombineCategory;

namespace {
constexpr size_t mostEntries = 1000;  // no page shows more; the rest of an item then stands in one

void Add(ItemList& result, const msg::ItemBase& like, int64_t num) {
  result.push_back(msg::ItemBase{.id = like.id, .type = like.type, .num = static_cast<int>(num), .bind = like.bind});
}

// A count of 10 with piles of 4 gives 4, 4 and 2; a count of 0 or less adds nothing. The pile must
// be at least 1, or the count would not go down. Entries already in the result count towards the
// limit, and past it a single entry takes whatever is left.
void AddPiles(ItemList& result, const msg::ItemBase& like, int64_t num, int pile) {
  while (num > 0) {
    const int64_t next = result.size() < mostEntries ? std::min<int64_t>(num, pile) : num;
    Add(result, like, next);
    num -= next;
  }
}

bool IsAlike(const msg::ItemBase& a, const msg::ItemBase& b) {
  return a.type == b.type && a.id == b.id && a.bind == b.bind;
}

// Smaller ones come first.
std::tuple<CombineKind, int, int> Place(const msg::Ref<msg::ItemBase>& item) {
  const CombineKind kind = ItemCommonMethod::GetItemCombineCategoty(item->type);
  switch (kind) {
    case CombineKind::Exp: return {kind, item->type == msg::ItemBaseType::EXP ? 0 : 1, 0};
    case CombineKind::Equipment:
      if (const auto* row = TableItemBlo::GetTableEquipment(item->id)) {
        // Negated because the sort is ascending: higher quality comes first, and then the higher
        // level.
        return {kind, -row->equipQuality, -row->useLevel};
      }
      // Puts equipment without a table row behind the rest of its category.
      return {kind, std::numeric_limits<int>::max(), 0};
    case CombineKind::Item:
      if (const auto* row = TableItemBlo::GetTableItem(item->id)) return {kind, -row->quality, -row->useLevel};
      return {kind, std::numeric_limits<int>::max(), 0};
    default: return {kind, item->id, 0};
  }
}
}

int ItemCommonMethod::GetItemStackSize(const msg::ItemBase& item, const ItemCombineRule& /*rule*/) {
  if (TableCoinInfoBlo::IsCoinType(item.type)) return NoLimit;
  const auto* row = TableItemBlo::GetTableItem(item.id);
  // The lookup goes by id alone, so a row of another type is refused here.
  return row && row->itemType == item.type ? row->foldCount : 0;
}

CombineKind ItemCommonMethod::GetItemCombineCategoty(int itemType) {
  using enum msg::ItemBaseType;
  if (itemType == EXP || itemType == HEROEXP) return CombineKind::Exp;
  if (TableCoinInfoBlo::IsCoinType(itemType)) return CombineKind::Currency;
  if (itemType == ITEM) return CombineKind::Item;
  if (itemType == EQUIPMENT || itemType == EQUIPMENT_STATIC) return CombineKind::Equipment;
  return CombineKind::Other;
}

void ItemCommonMethod::ItemCombine(const ItemList& items, ItemList& result, bool sortItems,
                                   const ItemCombineRule& rule) {
  // Merging appends to the result while it walks the items, which would break the loop if both
  // were one list. Such a call changes nothing and does not sort either.
  if (&items == &result) return;
  // The loop below reads every entry of the result without a null test.
  std::erase_if(result, [](const auto& item) { return !item; });
  for (const auto& item : items) {
    if (!item) continue;
    constexpr int most = std::numeric_limits<int>::max();
    // An unknown item has size 0, which is raised to 1 so that each piece gets an entry of its
    // own.
    const int size = GetItemStackSize(*item, rule), stack = size == NoLimit ? most : std::max(size, 1);
    int64_t rest = item->num;
    for (const auto& other : result) {
      if (rest <= 0) break;
      if (!IsAlike(*other, *item) || other->num >= stack) continue;
      // With stacks of 99, an entry of 95 and 10 to add, 4 go in here and 6 remain for the next
      // entry.
      const int64_t added = std::min<int64_t>(stack - other->num, rest);
      other->num += static_cast<int>(added);
      // An unlimited entry takes what fits into an int and the remainder is dropped, not carried
      // on.
      rest -= size == NoLimit ? rest : added;
    }
    AddPiles(result, *item, rest, stack);
  }
  if (sortItems) SortItemBase(result);
}

void ItemCommonMethod::SortItemBase(ItemList& items) {
  std::erase_if(items, [](const auto& item) { return !item; });
  // Stable, so items with equal places keep the order they came in.
  std::ranges::stable_sort(items, {}, Place);
}

void ItemCommonMethod::ItemSplit(const ItemList& items, ItemList& result) {
  int64_t total = 0;
  for (const auto& item : items) {
    if (item && item->type == msg::ItemBaseType::ITEM) total += item->num;
  }
  // Only the ITEM type counts towards the total, but equipment is cut by the same size. A total of
  // 10 gives piles of 2, so 5 of one item become 2, 2 and 1.
  const int pile = total <= 6 ? 1 : total <= 12 ? 2 : total <= 24 ? 3 : 4;
  for (const auto& item : items) {
    if (!item) continue;
    const CombineKind kind = GetItemCombineCategoty(item->type);
    if (kind == CombineKind::Item || kind == CombineKind::Equipment) {
      AddPiles(result, *item, item->num, pile);
    } else {
      result.push_back(item);
    }
  }
}
