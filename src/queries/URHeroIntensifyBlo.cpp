/*
 * Answers questions about the table of hero stars and phases: what a phase costs, which row
 * follows the current one, which stars bring skills and what a star adds to the hero's properties.
 * Lists sit in the table as text, and Pairs turns them into numbers for the skill and property
 * queries. GetSkillTableData selects and orders the rows on which both skill previews build. A
 * missing row leads to an empty result, or to the current row when asking for the next.
 */
#include "queries/URHeroIntensifyBlo.h"

#include "base/Cells.h"
#include "data/heroes/URHeroShowData.h"
#include "data/player/PlayerRoleData.h"
#include "protocol/common.h"
#include "tables/TableHero.h"

namespace {
// What each entry of a list begins with, a number and a value; entries may go on after them.
template <class Value>
std::vector<std::pair<int, Value>> Pairs(std::string_view cell) {
  std::vector<std::pair<int, Value>> pairs;
  for (const auto entry : text::Split(cell, ";")) {
    const auto parts = text::Split(entry, ",");
    // An entry that is too short is skipped without spoiling the others: "5001,1;7" gives just
    // (5001, 1).
    if (parts.size() < 2) continue;
    const auto number = text::Parse<int>(parts[0]);
    const auto value = text::Parse<Value>(parts[1]);
    // This tests whether both parsed, not what they hold, so "5002,0" is kept with its 0.
    if (number && value) pairs.emplace_back(*number, *value);
  }
  return pairs;
}
}

std::pair<ItemList, msg::Ref<msg::ItemBase>> URHeroIntensifyBlo::GetHeroToNextPhaseItemCost(int heroId, int star,
                                                                                            int phase) {
  const auto* step = GetURHeroIntensify(heroId, star, phase);
  if (!step) return {};
  return {CommonMethod::ParseItemBase(step->itemCost), First(CommonMethod::ParseItemBase(step->coinCost))};
}

bool URHeroIntensifyBlo::IsMaxLv(int heroId, int star) {
  // A hero without a table row has a limit of 0, so star 0 already counts as the highest.
  return star >= FieldOr(tableHeroDao.GetById(heroId), &TableHero::maxStar, 0);
}

TableURHeroIntensify* URHeroIntensifyBlo::GetNextStarAndPhase(TableURHeroIntensify* current) {
  const auto& [heroId, star, phase] = std::tie(current->heroId, current->star, current->phase);
  if (IsMaxLv(heroId, star)) return current;
  if (auto* next = GetURHeroIntensify(heroId, star, phase + 1)) return next;
  // Phases start again at 1 with each star. If star 3 ends with phase 5, this tries (3, 6), then
  // (4, 1), and without either returns the row it was given.
  if (auto* next = GetURHeroIntensify(heroId, star + 1, 1)) return next;
  return current;
}

std::vector<TableURHeroIntensify*> URHeroIntensifyBlo::GetSkillTableData(int heroId) {
  auto rows = All(tableURHeroIntensifyDao.GetByOneIndex(heroId), [](const auto& row) { return !row.skillID.empty(); });
  std::ranges::stable_sort(rows, {}, &TableURHeroIntensify::star);
  return rows;
}

std::vector<URHeroShowSkillData> URHeroIntensifyBlo::GetURHeroShowSkillData(std::string_view skills, int heroId) {
  HeroData* hero = Role().GetHeroData(heroId).get();
  std::vector<URHeroShowSkillData> shown;
  // The second number serves as a flag: "5001,1;5002,0" shows 5001 as Intensify and 5002 as
  // NewAdd.
  for (const auto& [skillId, isKnown] : Pairs<int>(skills)) {
    shown.push_back({std::make_shared<SkillData>(skillId, hero),
                     isKnown ? URHeroShowSkillType::Intensify : URHeroShowSkillType::NewAdd});
  }
  return shown;
}

std::optional<URHeroShowData> URHeroIntensifyBlo::GetURHeroShowSkillType(int heroId, int star) {
  // Relies on the ascending order of the rows: with skills at stars 1, 3 and 5, star 3 leads to 5.
  const auto* next = Find(GetSkillTableData(heroId), [&](const TableURHeroIntensify& row) { return row.star > star; });
  if (!next) return std::nullopt;
  return URHeroShowData{next->star, GetURHeroShowSkillData(next->skillID, heroId)};
}

std::vector<URHeroShowData> URHeroIntensifyBlo::GetURHeroAllShowSkill(int heroId) {
  std::vector<URHeroShowData> stars;
  for (const auto* row : GetSkillTableData(heroId))
    stars.push_back({row->star, GetURHeroShowSkillData(row->skillID, heroId)});
  return stars;
}

std::map<int, double> URHeroIntensifyBlo::GetHeroProp(int heroId, int star) {
  std::map<int, double> properties;
  const auto* row =
      Find(tableURHeroIntensifyDao, &TableURHeroIntensify::heroId, heroId, &TableURHeroIntensify::star, star);
  for (const auto& [property, value] : Pairs<double>(FieldOr(row, &TableURHeroIntensify::propFactor, {}))) {
    // A property listed twice keeps its last value; the values are not added up.
    properties[property] = value;
  }
  return properties;
}
