/*
 * Adds up what rows of the catalogue give and turns the totals into lines of name and amount. Any
 * number of rows may be added before Lines reads the totals, which it leaves unchanged. The items
 * are not among the lines: callers take them from the public field.
 */
#include "features/collections/catalogue/Gains.h"

#include "base/Cells.h"
#include "data/common/Properties.h"
#include "tables/TableQXDex.h"

void Gains::AddBonuses(const TableQXDex& row) {
  for (const auto& [property, value] : Cells<int, int64_t>(row.Reward1))
    sums[CommonMethod::GetPropertyName(property)] += value;
  for (const auto& [property, share] : Cells<int, double>(row.Reward4))
    shares[CommonMethod::GetPropertyName(property)] += share;
}

void Gains::AddValue(const TableQXDex& row, const std::string& name) {
  std::ranges::copy(CommonMethod::StringToItemBase(row.Reward3), std::back_inserter(items));
  if (row.Reward2 > 0) values[name] += row.Reward2;
}

QXDexRewardPage::Lines Gains::Lines() const {
  QXDexRewardPage::Lines lines;
  for (const auto& [name, sum] : sums) lines.emplace_back(name, fmt::format("+{}", sum));
  // A share is a fraction, so 0.05 becomes "+5%"; parts of a percent are rounded off.
  for (const auto& [name, share] : shares) lines.emplace_back(name, fmt::format("+{:.0f}%", share * 100));
  for (const auto& [name, value] : values) lines.emplace_back(name, fmt::format("+{}", value));
  return lines;
}
