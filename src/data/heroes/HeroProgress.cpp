/*
 * Works out how a hero grows: how much experience or intimacy it can still take, what a given
 * amount does to its level and bar, and how its properties are graded and rise with level. Both
 * kinds of bar run through Grow, which learns each level's size from a lookup that the caller
 * passes in and so needs neither table nor hero. The methods leave the hero unchanged; results go
 * back as return values and out parameters.
 */
#include "base/Log.h"
#include "base/Numbers.h"
#include "data/heroes/HeroData.h"
#include "data/player/MoraleData.h"
#include "data/player/PlayerData.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHeroBreachBlo.h"
#include "queries/TableHeroLevelBlo.h"
#include "queries/TableHeroStarGrowthBlo.h"

using enum msg::HeroPropEnum;
using enum msg::HeroAttributeEvaluate;

namespace {
struct Growth {
  int levels = 0;
  float used = 0, percent = 1;  // what is really taken, and how full the bar is afterwards
};

// What feeding `exp` does to a bar that holds `held`. `need` answers a level's fill by its distance from the present
// one: none where there is no such level, -1 where it cannot be filled. None: a level is missing on the way.
std::optional<Growth> Grow(float exp, int held, int mostLevels, const std::function<std::optional<int>(int)>& need) {
  const auto current = need(0);
  if (!current) return std::nullopt;
  // At a level that cannot be filled nothing is taken and the bar shows full.
  if (*current == -1) return Growth{};
  const float rest = static_cast<float>(std::max(*current - held, 0)), over = exp - rest;
  if (over == 0) return Growth{mostLevels != 0, exp, 1};
  // Holding 40 of 100, 30 more gives (40 + 30) / 100 = 0.7 and no level.
  if (over < 0) return Growth{0, exp, static_cast<float>(Ratio(held + exp, *current))};
  // With no level left to gain, only what fills the present bar is taken.
  if (mostLevels == 0) return Growth{0, rest, 1};
  float sum = 0;
  for (int n = 1; n <= mostLevels; ++n) {
    const auto step = need(n);
    if (!step) return std::nullopt;
    if (*step == -1) break;
    sum += static_cast<float>(*step);
    // Holding 40 of 100, 160 more leaves 100 after the first fill; if the next level needs 200,
    // that is one level and a bar at 100 / 200 = 0.5.
    if (over < sum) return Growth{n, exp, (over - (sum - static_cast<float>(*step))) / static_cast<float>(*step)};
    if (over == sum) return Growth{std::min(n + 1, mostLevels), exp, 0};
  }
  // What exceeds the last fill is not counted as taken, so used can be less than exp.
  return Growth{mostLevels, rest + sum, 1};
}

std::optional<int> HeroNeed(int heroId, int level) {
  const auto* row = TableHeroBlo::GetTableHeroLevel(heroId, level);
  return row ? std::optional(row->exp) : std::nullopt;
}
std::optional<int> IntimacyNeed(int level) {
  const auto* row = TableHeroBlo::GetTableIntimacyLevel(level);
  return row ? std::optional(row->NeedIntimacy) : std::nullopt;
}
}

int HeroData::GetLevelMax() const { return TableHeroBlo::GetTableHeroLevelMax(heroId); }
// The player's own level caps the hero too, so the lower of both limits counts.
int HeroData::GetCanUpgradeLevel() const { return std::min(Me().level, GetLevelMax()) - level; }

// With 60 missing now, 200 for the next level and -1 for the top one, the answer is 60 + 200 + 0 =
// 260.
int64_t HeroData::GetAllExpCanAdd() const {
  int64_t sum = levelExpMax - levelExp;
  for (int i = 1; i <= GetCanUpgradeLevel(); ++i) {
    const auto need = HeroNeed(heroId, level + i);
    if (!need) {
      Log::Error("[HeroData]hero exp error id:{} lv:{}{}", heroId, level, i);
      return 0;
    }
    sum += std::max(*need, 0);  // the top level's -1 is no experience
  }
  return std::max<int64_t>(sum, 0);
}

// A missing level row takes nothing and reports a full bar, where GetAddIntimacyLevelByExp reports
// an empty one.
int HeroData::GetAddLevelByExp(float exp, int mostLevels, float& realExp, float& percent) const {
  const auto growth = Grow(exp, levelExp, mostLevels, [&](int n) { return HeroNeed(heroId, level + n); });
  realExp = growth ? growth->used : 0;
  percent = growth ? growth->percent : 1;
  return growth ? growth->levels : 0;
}

int HeroData::intimacyMaxLevel() const { return TableHeroBlo::GetMaxIntimacyLevel(); }

int64_t HeroData::GetAllIntimacyExpCanAdd() const {
  const auto current = IntimacyNeed(intimacyLevel);
  if (IsIntimacyLevelMax() || !current) return 0;
  int64_t sum = *current - intimacyValue;
  for (int i = intimacyLevel + 1; i <= intimacyMaxLevel(); ++i) {
    const auto need = IntimacyNeed(i);
    if (!need) return 0;
    sum += std::max(*need, 0);
  }
  return sum;
}

int HeroData::GetAddIntimacyLevelByExp(float exp, int mostLevels, float& realExp, float& percent) const {
  const auto growth = Grow(exp, intimacyValue, mostLevels, [&](int n) { return IntimacyNeed(intimacyLevel + n); });
  realExp = growth ? growth->used : 0;
  percent = growth ? growth->percent : 0;
  return growth ? growth->levels : 0;
}

int HeroData::GetAttributeEvaluate(int breach, int property) const {
  // Grades are compared as numbers, and level_sss is the lowest that can come out.
  return std::max<int>(level_sss, TableHeroBreachBlo::GetBreachGrade(heroId, breach, property));
}
int HeroData::GetNextPropertyEvaluate(int property, int breach) const {
  return baseEvaluateCache.contains(property) ? GetAttributeEvaluate(breach, property) : level_d;
}
int HeroData::GetPropertyEvaluate(int property, bool isBreach) const {
  const auto cached = baseEvaluateCache.find(property);
  if (cached == baseEvaluateCache.end()) return level_d;
  return isBreach ? GetAttributeEvaluate(breachLevel, property) : cached->second;
}

static double GrowthPerLevel(const HeroData& hero, int property) {
  auto growth = TableHeroStarGrowthBlo::GetGrowth(hero.heroId, hero.heroQuality, hero.star);
  if (growth.empty() && hero.heroQuality != msg::HeroQuality::ultrarare)  // whose first stars may add nothing
    Log::Error("Hero data not exist id:{} star:{}", hero.heroId, hero.star);
  return growth[property];
}

double HeroData::GetDeltaProperty(int property, int deltaLevel) const {
  const auto* from = TableHeroLevelBlo::GetTableHeroLevel(level);
  const auto* to = TableHeroLevelBlo::GetTableHeroLevel(level + deltaLevel);
  const MoraleData& morale = MoraleData::Instance();
  // maxMorale is a divisor below, so zero or less ends here with no change.
  if (!from || !to || morale.maxMorale <= 0) return 0;
  const float factor = static_cast<float>(to->factor) - static_cast<float>(from->factor);
  // With proDecr 40, maxMorale 120, a factor going from 10 to 13 and a growth of 2, this is 60 /
  // 120 * 3 * 2 = 3.
  return (100.0 - morale.proDecr) / morale.maxMorale * factor * GrowthPerLevel(*this, property);
}
