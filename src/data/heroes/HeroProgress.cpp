#include "base/Log.h"
#include "base/Numbers.h"
#include "data/heroes/HeroData.h"
#include "data/player/Morale.h"
#include "data/player/PlayerData.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHeroBreachBlo.h"
#include "queries/TableHeroLevelBlo.h"
#include "queries/URHeroIntensifyBlo.h"
#include "tables/TableEquipRefineMaster.h"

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
  const float rest = static_cast<float>(*current - held), over = exp - rest;
  if (over == 0) return Growth{mostLevels != 0, exp, 1};
  if (over < 0) return Growth{0, exp, static_cast<float>(Ratio(held + exp, *current))};
  if (mostLevels == 0) return Growth{0, rest, 1};
  float sum = 0;
  for (int n = 1; n <= mostLevels; ++n) {
    const auto step = need(n);
    if (!step) return std::nullopt;
    if (*step == -1) break;
    sum += static_cast<float>(*step);
    if (over < sum) return Growth{n, exp, (over - (sum - static_cast<float>(*step))) / static_cast<float>(*step)};
    if (over == sum) return Growth{std::min(n + 1, mostLevels), exp, 0};
  }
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
int HeroData::GetCanUpgradeLevel() const { return std::min(Me().level, GetLevelMax()) - level; }

int HeroData::GetAllExpCanAdd() const {
  int sum = levelExpMax - levelExp;
  for (int i = 1; i <= GetCanUpgradeLevel(); ++i) {
    const auto need = HeroNeed(heroId, level + i);
    if (!need) {
      Log::Error("[HeroData]hero exp error id:{} lv:{}{}", heroId, level, i);
      return 0;
    }
    sum += std::max(*need, 0);  // the top level's -1 is no experience
  }
  return std::max(sum, 0);
}

int HeroData::GetAddLevelByExp(float exp, int mostLevels, float& realExp, float& percent) const {
  const auto growth = Grow(exp, levelExp, mostLevels, [&](int n) { return HeroNeed(heroId, level + n); });
  if (!growth) return 0;
  realExp = growth->used;
  percent = growth->percent;
  return growth->levels;
}

int HeroData::IntimacyMaxLevel() const { return TableHeroBlo::GetMaxIntimacyLevel(); }

int HeroData::GetAllIntimacyExpCanAdd() const {
  const auto current = IntimacyNeed(intimacyLevel);
  if (IsIntimacyLevelMax() || !current) return 0;
  int sum = *current - intimacyValue;
  for (int i = intimacyLevel + 1; i <= IntimacyMaxLevel(); ++i) {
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

double HeroData::GetDeltaProperty(int property, int deltaLevel) const {
  const auto* from = TableHeroLevelBlo::GetTableHeroLevel(level);
  const auto* to = TableHeroLevelBlo::GetTableHeroLevel(level + deltaLevel);
  const float factor = from && to ? to->factor - from->factor : 0;
  double growth = 0;
  if (heroQuality == msg::HeroQuality::ultrarare) {
    const auto properties = URHeroIntensifyBlo::GetHeroProp(heroId, star);
    const auto found = properties.find(property);
    if (found != properties.end()) growth = found->second;
  } else {
    const auto* row = TableHeroBlo::GetTableHeroStarGrowthByHeroIdAndStarNum(heroId, star);
    if (!row) {
      Log::Error("Hero data not exist id:{} star:{}", heroId, star);
      return 0;
    }
    growth = property == atk     ? row->atk
             : property == maxHp ? row->hp
             : property == def   ? row->def
             : property == speed ? row->speed
                                 : 0;
  }
  return Ratio(100 - Morale().proDecr, Morale().maxMorale) * factor * growth;
}

int HeroData::GetRefineMasterActiveId() const {
  if (IsHaveEmptyEquip()) return 0;
  int lowest = 100;
  bool allHero = true;
  for (const auto& equip : equips) {
    lowest = std::min(lowest, equip->refineLevel);
    allHero = allHero && equip->quality == EquipQuality::Hero;
  }
  const TableEquipRefineMaster* best = nullptr;
  for (const auto* row : tableEquipRefineMasterDao.GetByOneIndex(allHero ? 2 : 1)) {
    if (row->refineLevel <= lowest && (!best || row->refineLevel > best->refineLevel)) best = row;
  }
  return best ? best->id : 0;
}
