#pragma once
#include "base/OrderedMap.h"
#include "features/collections/catalogue/QXDexRewardPage.h"

struct TableQXDex;

// What rows of the catalogue give together, in the order of its first mention.
class Gains {
 public:
  void AddBonuses(const TableQXDex& row);
  void AddValue(const TableQXDex& row, const std::string& name);
  QXDexRewardPage::Lines Lines() const;
  ItemList items;

 private:
  OrderedMap<std::string, int64_t> sums;
  OrderedMap<std::string, double> shares;
  OrderedMap<std::string, int64_t> values;  // of the categories
};
