/*
 * Adds up the bonuses of the unit in PokedexReviewData, once for the activated goals and once for
 * the rest. It does not choose the unit itself, so Look must have been called there before the
 * page opens.
 */
#include "features/collections/review/PokedexDetailPage.h"

#include "base/Cells.h"
#include "base/OrderedMap.h"
#include "data/common/Properties.h"
#include "features/collections/review/PokedexReviewData.h"
#include "queries/PokedexReviewDataBlo.h"

static PageClass<PokedexDetailPage> pokedexDetailPageEntry{"PokedexDetailPage", PopUp};
static Class<prizedesPrefab> prizedesPrefabEntry{"prizedesPrefab"};

void PokedexDetailPage::Sample() { PokedexReviewData::Instance().Look(ReviewUnit::Hero, 112001, 1); }

void PokedexDetailPage::DoOpen() {
  QXPage::DoOpen();
  Show(true, *activedValue, *activedObj, activedLines);
  Show(false, *unactiveValue, *unactiveObj, unactiveLines);
}

// A goal with flat bonuses gives no shares.
void PokedexDetailPage::Show(bool isActivated, Text& sum, Node& section, Cell<prizedesPrefab>& lines) {
  // Amounts and shares are summed apart, as they cannot be added to each other; a property with
  // both gets two lines.
  OrderedMap<int, int64_t> amounts;
  OrderedMap<int, double> shares;
  int value = 0;
  for (const auto& goal : PokedexReviewData::Instance().unit.Goals()) {
    // The second section takes every goal that is not ACTIVE, those ready to be claimed included.
    if ((goal.state == ActiveStateType::ACTIVE) != isActivated) continue;
    value += goal.unit->activeNum;
    for (const auto& [property, amount] : Cells<int, int>(goal.unit->addPropValue)) amounts[property] += amount;
    if (!goal.unit->addPropValue.empty()) continue;
    // Shares are added as fractions and rounded only for display: 0.05 and 0.1 make "15%".
    for (const auto& [property, share] : Cells<int, double>(goal.unit->addPropPercent)) shares[property] += share;
  }
  std::vector<std::pair<int, std::string>> all;
  for (const auto& [property, amount] : amounts) all.emplace_back(property, std::to_string(amount));
  for (const auto& [property, share] : shares) all.emplace_back(property, fmt::format("{:.0f}%", share * 100));
  lines.Show(all, [](prizedesPrefab& line, const auto& bonus) {
    line.setData(CommonMethod::GetPropertyName(bonus.first), bonus.second);
  });
  // Only the bonuses decide whether the section shows, not the value.
  section.SetActive(!all.empty());
  sum.SetText(fmt::format("{} {}", T("PokedexValue"), value));
}
