/*
 * Works out a hero's value as base plus growth times level, and turns it into text. The table
 * pairs the base column with the growth column of each property, so one formula serves them all.
 */
#include "features/war_chess/pages/heroes/WCHeroInfoUtility.h"

#include "data/common/Properties.h"
#include "queries/TableWarChessBlo.h"

namespace {
// Pointers to members: they name a column and need a row to be read from.
struct Worth {
  double TableWarChessHero::* base;
  double WarChessHeroPropGrowth::* growth;  // for each level
};

// By HeroPropEnum, from 1.
constexpr Worth worths[] = {{&TableWarChessHero::atk, &WarChessHeroPropGrowth::ATK_Growth},
                            {&TableWarChessHero::hp, &WarChessHeroPropGrowth::HP_Growth},
                            {&TableWarChessHero::def, &WarChessHeroPropGrowth::DEF_Growth},
                            {&TableWarChessHero::speed, &WarChessHeroPropGrowth::SPEED_Growth},
                            {&TableWarChessHero::cri, &WarChessHeroPropGrowth::CRI_Growth},
                            {&TableWarChessHero::anticri, &WarChessHeroPropGrowth::ANTICRI_Growth},
                            {&TableWarChessHero::dodge, &WarChessHeroPropGrowth::DODGE_Growth},
                            {&TableWarChessHero::hit, &WarChessHeroPropGrowth::HIT_Growth}};
static_assert(std::size(worths) == WCHeroInfoUtility::count);
}

std::optional<double> WCHeroInfoUtility::GetHeroPropValue(int property, int heroId, int starLv, int level) {
  const auto* hero = TableWarChessBlo::GetWarChessHero(heroId);
  // Property 1 is index 0. A number outside the table gives null, and so no value.
  const Worth* worth = At(worths, property - 1);
  if (!hero || !worth) return {};
  // The level counts in full: base 100 and growth 5 make 150 at level 10, and 105 at level 1.
  return hero->*worth->base + TableWarChessBlo::GetHeroPropGrowth(heroId, starLv, level).*worth->growth * level;
}

std::string WCHeroInfoUtility::TextOf(int property, double value) {
  // Percentages are kept as fractions: 0.125 reads "12.5%".
  if (CommonMethod::GetPropIsPercent(property)) return fmt::format("{:.1f}%", value * 100);
  return fmt::to_string(ToInt<int64_t>(value));
}

std::string WCHeroInfoUtility::GetHeroPropText(int property, int heroId, int starLv, int level) {
  // Star and level make no difference here, and a hero without a row reads 0.
  if (property == msg::HeroPropEnum::speed) {
    return fmt::to_string(FieldOr(TableWarChessBlo::GetWarChessHero(heroId), &TableWarChessHero::moveRange, 0));
  }
  return TextOf(property, GetHeroPropValue(property, heroId, starLv, level).value_or(0));
}
