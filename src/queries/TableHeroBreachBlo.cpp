/*
 * Turns a hero, a breach level and a property number into the value or grade stored for it. Both
 * lookups fetch the breach row first, then pick a column through an array of member pointers; only
 * the value lookup goes on to a list cell for other numbers.
 */
#include "queries/TableHeroBreachBlo.h"

#include "base/Cells.h"

namespace {
// By property number, from 1.
constexpr double TableHeroBreach::* values[] = {
    &TableHeroBreach::atk, &TableHeroBreach::hp,      &TableHeroBreach::def,   &TableHeroBreach::speed,
    &TableHeroBreach::cri, &TableHeroBreach::anticri, &TableHeroBreach::dodge, &TableHeroBreach::hit,
};
// Must keep the same order as values, since one property number indexes both.
constexpr int TableHeroBreach::* grades[] = {
    &TableHeroBreach::atkEvaluate,   &TableHeroBreach::hpEvaluate,  &TableHeroBreach::defEvaluate,
    &TableHeroBreach::speedEvaluate, &TableHeroBreach::criEvaluate, &TableHeroBreach::anticriEvaluate,
    &TableHeroBreach::dodgeEvaluate, &TableHeroBreach::hitEvaluate,
};
// The bounds match the length of both arrays, so a new column means changing all three together.
bool HasColumn(int property) { return property >= 1 && property <= 8; }
}

double TableHeroBreachBlo::GetBreachValue(int heroId, int breachLevel, int property) {
  const auto* breach = GetTableHeroBreachByHeroIdAndBreachLevel(heroId, breachLevel);
  if (!breach) return 0;
  // Property 3 reads values[2], which is def. A number with a column ends here, so
  // attributeAddProp is not searched for it.
  if (HasColumn(property)) return breach->*values[property - 1];
  for (const auto& [number, value] : Cells<int, double>(breach->attributeAddProp)) {
    if (number == property) return value;
  }
  return 0;
}

int TableHeroBreachBlo::GetBreachGrade(int heroId, int breachLevel, int property) {
  const auto* breach = GetTableHeroBreachByHeroIdAndBreachLevel(heroId, breachLevel);
  return breach && HasColumn(property) ? breach->*grades[property - 1] : 0;
}
