/*
 * Builds what the hero list can be filtered and ordered by. ByTypeAndGroup reads its choices from
 * the heroes it is given, while ByClassAndBreak has lists that don't depend on them. Each filter
 * list starts with an entry that has no test and so lets everybody through. The other tests look
 * at a hero only when they are called, and keep nothing but the number they compare with.
 */
#include "features/expeditions/HeroSelectors.h"

#include "base/Cells.h"
#include "data/settings/GameUserData.h"
#include "features/expeditions/TableShowTheirDepartmentsBlo.h"
#include "queries/TableHeroBlo.h"
#include "tables/TableTextBlo.h"

namespace {
using Filter = HeroSelectors::Filter;
using Filters = std::vector<Filter>;
enum class By { Everybody, Group, Type, Gender };

// The number is padded to three digits: "hero_class_" with 7 asks for the text "hero_class_007".
std::string Numbered(std::string_view prefix, int number) {
  return TableTextBlo::GetModuleText(fmt::format("{}{:03}", prefix, number));
}

std::vector<int> GroupsOf(const HeroData& hero) {
  std::vector<int> groups{hero.heroData->heroGroupId};
  for (const int group : Numbers(hero.heroData->extraHeroGroups)) groups.push_back(group);
  return groups;
}

// Looks one step up and no further: a hero fits if one of his groups is the wanted one or has it
// as its direct parent. A group without a row in the table fits nothing.
bool IsOfGroup(const HeroData& hero, int wanted) {
  return std::ranges::any_of(GroupsOf(hero), [&](int group) {
    const auto* row = TableHeroBlo::GetTableHeroGroup(group);
    return row && (row->heroGroupId == wanted || row->parentGroupId == wanted);
  });
}

Filter Fitting(std::string name, By by, int value) {
  switch (by) {
    case By::Everybody: return {std::move(name)};
    case By::Group: return {std::move(name), [=](const HeroData& hero) { return IsOfGroup(hero, value); }};
    case By::Type: return {std::move(name), [=](const HeroData& hero) { return hero.heroData->heroType == value; }};
    case By::Gender: return {std::move(name), [=](const HeroData& hero) { return hero.heroData->gender == value; }};
  }
  return {};
}

Filters Classes() {
  static constexpr std::pair<By, int> classes[] = {
      {By::Everybody, 0}, {By::Group, 1},  {By::Group, 2}, {By::Group, 4}, {By::Group, 5},
      {By::Group, 7},     {By::Type, 1},   {By::Type, 2},  {By::Type, 3},  {By::Gender, 0},
      {By::Gender, 1},    {By::Gender, 2}, {By::Group, 10}};
  Filters filters;
  // The name comes from the place in the list, not from the value: group 4 stands at index 3 and
  // is called "hero_class_003". An entry put in between would shift the names of all that follow.
  for (const auto& [by, value] : classes)
    filters.push_back(Fitting(Numbered("hero_class_", static_cast<int>(filters.size())), by, value));
  return filters;
}

// Classic servers have divisions of their own, in the order of their table.
Filters Divisions() {
  Filters filters{{Numbered("hero_class_", 0)}};
  std::set<int> seen;
  for (const auto* row : tableShowTheirDepartmentsDao) {
    const int division = row->ClassGroup;
    // A division has a row for each of its heroes, so only its first row counts: rows of divisions
    // 3, 3, 1 give 3 and then 1. A hidden one is skipped.
    if (!seen.insert(division).second || !TableShowTheirDepartmentsBlo::GetIsShow(division)) continue;
    // All rows of the hero are searched, so one hero can belong to several divisions.
    filters.push_back({std::string(TableShowTheirDepartmentsBlo::GetTitle(division)), [=](const HeroData& hero) {
                         return Find(TableShowTheirDepartmentsBlo::GetDataByHeroId(hero.heroId),
                                     &TableShowTheirDepartments::ClassGroup, division) != nullptr;
                       }});
  }
  return filters;
}
}

HeroSelectors HeroSelectors::ByTypeAndGroup(const Heroes& heroes) {
  // The sets drop duplicates and sort upwards: heroes of types 3, 1 and 3 give the choices 1 and
  // 3, after the one for everybody. Numbers of 0 and below are left out further down, since 0
  // names that first entry.
  std::set<int> types, groups;
  for (const auto& hero : heroes) {
    types.insert(hero->heroData->heroType);
    for (const int group : GroupsOf(*hero)) groups.insert(group);
  }
  const auto typeName = [](int type) { return TableTextBlo::GetModuleText(fmt::format("Esoteric_{}", type)); };
  Filters byType{{typeName(0)}}, byGroup{{Numbered("hero_group_", 0)}};
  for (const int type : types)
    if (type > 0) byType.push_back(Fitting(typeName(type), By::Type, type));
  for (const int group : groups)
    if (group > 0) byGroup.push_back(Fitting(Numbered("hero_group_", group), By::Group, group));
  return {.filters = {std::move(byType), std::move(byGroup)},
          .orders = {{"",
                      {[](const HeroData& hero) -> double { return hero.heroQuality; },
                       [](const HeroData& hero) -> double { return hero.level; }}}}};
}

HeroSelectors HeroSelectors::ByClassAndBreak(const Heroes&) {
  // Each step is a minimum, not an exact level: a hero with breachLevel 3 passes 1, 2 and 3, but
  // not 4.
  Filters breaks{{Numbered("hero_break_", 0)}};
  for (int least = 1; least <= 4; ++least)
    breaks.push_back({Numbered("hero_break_", least), [=](const HeroData& hero) { return hero.breachLevel >= least; }});
  HeroSelectors selectors{.filters = {Account().isClassicServer ? Divisions() : Classes(), std::move(breaks)},
                          .orders = {}};

  using Key = double (*)(const HeroData&);
  constexpr Key quality = [](const HeroData& hero) -> double { return hero.heroQuality; };
  constexpr Key power = [](const HeroData& hero) { return hero.GetFightPower(); };
  constexpr Key id = [](const HeroData& hero) -> double { return hero.heroId; };
  constexpr Key firstKeys[] = {[](const HeroData& hero) -> double { return hero.level; },
                               [](const HeroData& hero) -> double { return hero.star; }, power,
                               [](const HeroData& hero) -> double { return hero.breachLevel; }, quality};
  // Each order puts its own key first and then falls back on quality, power and id. A key that
  // comes twice changes nothing, because heroes that get to it again are already equal in it. The
  // names go by place, so power, the third, is "hero_sort_002".
  for (const Key first : firstKeys)
    selectors.orders.push_back(
        {Numbered("hero_sort_", static_cast<int>(selectors.orders.size())), {first, quality, power, id}});
  return selectors;
}
