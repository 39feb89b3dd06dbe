/*
 * Turns the bag into lists of experience items on offer and works out how many of each get used.
 * The two select functions add up the cells of each item and cut the sums into groups; SortItem
 * then orders chosen groups by preference and fills in UseNum until the room is spent. The
 * automatic choices chain these steps, cutting the list to its first groups in between. No list is
 * kept here between calls, so what a caller holds can fall behind the bag, and StillThere compares
 * the two again.
 */
#include "features/heroes/levels/ExpMaterials.h"

#include "base/Cells.h"
#include "base/OrderedMap.h"
#include "data/items/BagData.h"
#include "data/player/PlayerData.h"
#include "queries/TableFormationInfoBlo.h"
#include "queries/TableHeroLevelBlo.h"
#include "queries/TableItemBlo.h"

namespace {
constexpr size_t mostOnceChosen = 4;
constexpr size_t mostEntries = 10'000;  // whatever the server says of the bag

struct Stock {
  std::shared_ptr<const CellInfo> item;
  int exp = 0;  // of one
  int64_t count = 0;
};
using Stocks = OrderedMap<int, Stock>;  // by item, in the order of the bag

// What is due of the bag. `read` answers what one of an item gives, or none.
template <class F>
void EachInBag(F take) {
  for (const auto& cell : Bag().CellsOf(msg::BagType::CUSTOM_ITEM_BAG)) {
    if (cell->isFill && !cell->IsOverdue()) take(*cell);
  }
}

// The first cell of an item settles its info and worth, later ones add just their count: cells of
// 30 and 20 become one stock of 50.
void AddStock(Stocks& stocks, const BagCell& cell, int exp) {
  const int itemId = cell.cellInfo->itemId;
  if (!stocks.Find(itemId)) stocks.Set(itemId, {cell.cellInfo, exp, 0});
  stocks.Find(itemId)->count += cell.Count;
}

// Entries are told apart by their numbers, which stay the same as long as the bag does.
void AddEntry(ExpItems& entries, const Stock& stock, int count, int index) {
  // The number is the length of the list before the entry goes in, so the first gets 0 and number
  // and position start out equal.
  entries.emplace_back(stock.item, stock.exp, static_cast<uint32_t>(entries.size()), index, count, 0);
}

// Cuts a stock into full groups with the rest last: 25 in groups of 10 gives 10, 10 and 5. A size
// of 0 would never lower `left` and would fill the list with empty groups, hence the minimum of 1.
// The cap counts the whole list, not this stock alone.
void AddGroups(ExpItems& entries, const Stock& stock, int size) {
  size = std::max(size, 1);
  for (int64_t left = stock.count; left > 0 && entries.size() < mostEntries; left -= size)
    AddEntry(entries, stock, static_cast<int>(std::min<int64_t>(left, size)), 0);
}

// The items that a level prefers, the first one most, and how many of each make a group.
std::vector<std::tuple<int, int>> RuleOf(const MaterialUse& use) {
  if (use.function == MaterialUse::HeroLevel)
    return Cells<int, int>(
        FieldOr(TableHeroLevelBlo::GetHeroUpgradeRuleByLv(use.level), &TableHeroUpgradeExpItemRule::rule, ""));
  if (use.function == MaterialUse::Intimacy)
    return Cells<int, int>(FieldOr(TableHeroLevelBlo::GetTableHeroUpgradeIntimacyRuleByLv(use.level),
                                   &TableHeroUpgradeIntimacyItemRule::rule, ""));
  return {};
}

// The heavier goes first. Three items of a rule weigh 10, 9 and 8. Formation items have no rule,
// so their map starts empty: GroupSort 2 with id 5 weighs 1,000,000 - 20,000 - 5 = 979,995, where
// the id decides between equal GroupSorts.
std::map<int, int> GetWeightDicByFunction(const MaterialUse& use) {
  std::map<int, int> weights;
  int weight = 10;
  for (const auto& [itemId, size] : RuleOf(use)) weights[itemId] = weight--;
  if (use.function != MaterialUse::FORMATION_UPGRADE_ITEM) return weights;
  for (const auto* row : TableFormationInfoBlo::GetAllUpgradeItems())
    weights[row->itemId] = 1'000'000 - row->GroupSort * 10'000 - row->id;
  return weights;
}

int ItemOf(const ExpItemData& entry) { return entry.itemData ? entry.itemData->itemId : 0; }

ExpItems FirstOf(ExpItems entries, size_t count) {
  if (entries.size() > count) entries.resize(count);
  return entries;
}
}

// Both outputs are set before the first return, so a failed lookup leaves false and 0. The worth
// is the part of extendParams before the first comma: "500,3" gives 500, and text that is no
// number gives 0. `canUse` is about the player's level alone; whether the function matches is the
// result.
bool ExpMaterials::CheckValueItem(int function, int itemId, bool& canUse, float& expNum) {
  canUse = false;
  expNum = 0;
  const auto* row = function > 0 ? TableItemBlo::GetTableItem(itemId) : nullptr;
  if (!row || row->extendParams.empty()) return false;
  canUse = Me().level >= row->useLevel;
  expNum = text::ParseOr(text::Split(row->extendParams, ",")[0], 0.f);
  return row->function == function;
}

// What the player cannot use yet is offered piece by piece at the end, to be looked at.
ExpItems ExpMaterials::SelectAllExpCell(const MaterialUse& use) {
  Stocks stocks;
  ExpItems entries, locked;
  int usable = 0;
  EachInBag([&](const BagCell& cell) {
    bool canUse = false;
    float exp = 0;
    if (!CheckValueItem(use.function, cell.cellInfo->itemId, canUse, exp)) return;
    if (canUse) {
      AddStock(stocks, cell, ToInt(exp));
      usable += cell.Count;
    } else {
      // Each piece takes as its index the number of usable pieces met so far in the bag.
      for (int i = 0; i < cell.Count && locked.size() < mostEntries; ++i)
        AddEntry(locked, {cell.cellInfo, ToInt(exp)}, 1, usable);
    }
  });
  // Functions without a rule get their groups by rising item id, packageNum to a group, and leave
  // the locked pieces out.
  if (use.function != MaterialUse::HeroLevel && use.function != MaterialUse::Intimacy) {
    std::map<int, Stock> byId;
    for (const auto& [itemId, stock] : stocks) byId[itemId] = stock;
    for (const auto& [itemId, stock] : byId) AddGroups(entries, stock, use.packageNum);
    return entries;
  }
  // The rule decides both order and membership: a usable item that it does not name is not
  // offered.
  for (const auto& [itemId, size] : RuleOf(use)) {
    if (const Stock* stock = stocks.Find(itemId)) AddGroups(entries, *stock, size);
  }
  // Locked pieces were numbered from 0 in a list of their own and would clash with the groups.
  // Behind five groups, 0 and 1 become 5 and 6.
  for (ExpItemData& entry : locked) {
    entry.ExpDataCellId = static_cast<uint32_t>(entries.size());
    entries.push_back(std::move(entry));
  }
  return entries;
}

ExpItems ExpMaterials::SelectAllFormationExpCell(bool ordered) {
  Stocks stocks;
  EachInBag([&](const BagCell& cell) {
    if (const auto* row = TableFormationInfoBlo::GetUpgradeItem(cell.cellInfo->itemId))
      AddStock(stocks, cell, row->addExp);
  });
  ExpItems entries;
  // The row is there for each of these items, since the loop above stocks nothing without one.
  for (const auto& [itemId, stock] : stocks)
    AddGroups(entries, stock, TableFormationInfoBlo::GetUpgradeItem(itemId)->GroupNum);
  if (!ordered) return entries;
  auto weights = GetWeightDicByFunction({.function = MaterialUse::FORMATION_UPGRADE_ITEM});
  // Ascending by negated values: heaviest item first, and within an item the full groups before
  // the rest. The entries keep the numbers they got before sorting.
  SortBy(entries, [&](const ExpItemData& entry) { return std::pair(-weights[ItemOf(entry)], -entry.CurNum); });
  return entries;
}

ExpItems ExpMaterials::SortItem(const ExpItems& chosen, const MaterialUse& use, int64_t allExpCanAdd, int64_t& allExp) {
  const auto weights = GetWeightDicByFunction(use);
  const auto weightOf = [&](const ExpItemData& entry) {
    const auto found = weights.find(ItemOf(entry));
    return found == weights.end() ? 1'000'000 - ItemOf(entry) : found->second;
  };
  ExpItems waiting = chosen, taken;
  // With preferences at hand, items outside them drop out. The fallback in `weightOf` therefore
  // counts when there are none, and puts lower item ids first.
  if (!weights.empty()) std::erase_if(waiting, [&](const auto& entry) { return !weights.contains(ItemOf(entry)); });
  SortBy(waiting, [&](const ExpItemData& entry) { return -weightOf(entry); });

  allExp = 0;
  for (ExpItemData& entry : waiting) {
    const int64_t room = std::max<int64_t>(allExpCanAdd - allExp, 0);
    // Room for 250 and a group of five worth 100 each: two fit. Entries worth nothing go in whole,
    // which also avoids a division by zero.
    int64_t fitting = entry.ExpValue > 0 ? std::min<int64_t>(room / entry.ExpValue, entry.CurNum) : entry.CurNum;
    const bool isLast = fitting < entry.CurNum;
    // `isLast` was settled before this raise, so a single piece of 100 in a room of 50 is taken
    // and still ends the loop.
    if (fitting == 0 && allExp == 0) fitting = 1;
    if (fitting > 0) {
      entry.UseNum = static_cast<int>(fitting);
      allExp += fitting * entry.ExpValue;
      taken.push_back(std::move(entry));
    }
    if (isLast) break;
  }
  return taken;
}

// Adds up what each item needs, entry by entry, against the bag. A dropped entry stays in the sum:
// with 12 in the bag, entries of 10, 5 and 2 leave the 10 alone.
ExpItems ExpMaterials::StillThere(ExpItems chosen) {
  std::map<int, int64_t> needed;
  std::erase_if(chosen, [&](const ExpItemData& entry) {
    const int itemId = ItemOf(entry);
    needed[itemId] += entry.UseNum;
    return needed[itemId] >
           Bag().GetItemNumInBagByItemId(msg::BagType::CUSTOM_ITEM_BAG, itemId, msg::ItemBaseType::ITEM);
  });
  return chosen;
}

ExpItems ExpMaterials::AutoSelect(const MaterialUse& use, int64_t allExpCanAdd) {
  int64_t sum = 0;
  return SortItem(FirstOf(SelectAllExpCell(use), mostOnceChosen), use, allExpCanAdd, sum);
}

ExpItems ExpMaterials::AutoSelectFormationCell(int64_t allExpCanAdd, int cellCount) {
  int64_t sum = 0;
  // A negative count would turn into a huge size_t and let every group through, so it is raised to
  // 0 first.
  return SortItem(FirstOf(SelectAllFormationExpCell(true), static_cast<size_t>(std::max(cellCount, 0))),
                  {.function = MaterialUse::FORMATION_UPGRADE_ITEM}, allExpCanAdd, sum);
}
