/*
 * Does the war chess lookups that join tables or parse the text of a cell. A square is resolved to
 * a unit through two map tables and a default, a hero to its type, skills and growth, and the
 * number of a heal to its price.
 */
#include "queries/TableWarChessBlo.h"

#include "base/Cells.h"
#include "tables/ItemStrings.h"
#include "tables/TableWarChessHeroStar.h"

namespace {
// Id of the unit that answers for a square with nothing else on it.
constexpr int plainGrid = 2;

// By property number, from 1.
constexpr double WarChessHeroPropGrowth::* growths[] = {
    &WarChessHeroPropGrowth::ATK_Growth,   &WarChessHeroPropGrowth::HP_Growth,  &WarChessHeroPropGrowth::DEF_Growth,
    &WarChessHeroPropGrowth::SPEED_Growth, &WarChessHeroPropGrowth::CRI_Growth, &WarChessHeroPropGrowth::ANTICRI_Growth,
    &WarChessHeroPropGrowth::DODGE_Growth, &WarChessHeroPropGrowth::HIT_Growth,
};
}

TableWarChessUnit* TableWarChessBlo::GetGridBuffDataByGridId(int chapterId, int column, int row) {
  const auto stands = [&](const auto& unit) { return unit.posX == column && unit.posY == row; };
  // An object of the normal map wins over one placed by the other map, and its object id is a unit
  // id as it stands.
  if (const auto* object = Find(GetChapaterMapNormal(chapterId), stands)) return GetUnit(object->objectId);
  if (const auto* placed = Find(GetChapaterMap(chapterId), stands)) {
    // Here the object id counts only together with the unit type; if no unit has both, the square
    // falls through to the plain grid.
    auto* unit = Find(tableWarChessUnitDao, &TableWarChessUnit::Type, placed->unitType, &TableWarChessUnit::ID,
                      placed->objectId);
    if (unit) return unit;
  }
  return GetUnit(plainGrid);
}

TableWarChessActorType* TableWarChessBlo::GetHeroTypeByHeroId(int heroId) {
  // Answers for a hero without a row. Being static, it is one object shared by all callers through
  // a non-const pointer, so a change made to it lasts.
  static TableWarChessActorType tank{.typeId = 1, .typeName = "坦克", .typeIcon = "UI_icon_tanke"};
  const auto* hero = GetWarChessHero(heroId);
  return hero ? GetWarChessActorType(hero->heroType) : &tank;
}

// "5001,1&&5002,1": the numbers after the ids do not matter here.
std::vector<TableWarChessSkill*> TableWarChessBlo::GetHerosAllSkills(int heroId) {
  std::vector<TableWarChessSkill*> skills;
  for (const auto part : text::Split(FieldOr(GetWarChessHero(heroId), &TableWarChessHero::activeSkills, {}), "&&")) {
    // Without a comma, find gives npos and substr keeps the whole part, so "5001" reads as well as
    // "5001,1".
    const auto id = text::Parse<int>(part.substr(0, part.find(',')));
    // Parts without a number and ids without a skill are dropped, so the list can be shorter than
    // the text.
    if (auto* skill = id ? GetWCSkill(*id) : nullptr) skills.push_back(skill);
  }
  return skills;
}

WarChessHeroPropGrowth TableWarChessBlo::GetHeroPropGrowth(int heroId, int star, int) {
  WarChessHeroPropGrowth growth;
  // Should several rows share hero and star, the last one counts.
  const auto* row =
      Last(All(tableWarChessHeroStarDao, &TableWarChessHeroStar::heroId, heroId, &TableWarChessHeroStar::star, star));
  for (const auto& [property, value] : Cells<int, double>(FieldOr(row, &TableWarChessHeroStar::porpAdd, {}))) {
    // Properties count from 1 and the array from 0, so property 2 lands in growths[1], which is
    // HP_Growth. Numbers outside 1 to 8 are skipped, and a property named twice keeps its later
    // value.
    if (property >= 1 && property <= std::ssize(growths)) growth.*growths[property - 1] = value;
  }
  return growth;
}

// The number of the heal doubles as the row's id: with 5 rows, heals 1 to 5 can have a price,
// while 0 and 6 give nullopt without a lookup.
std::optional<msg::ItemBase> TableWarChessBlo::GetHealCostByTimes(int times) {
  const auto* row =
      times >= 1 && times <= GetMaxHealTimesPerCycle() ? tableWarChessHeroBuyHPDao.GetById(times) : nullptr;
  return row ? std::optional(CommonMethod::ParseItemBaseOne(row->buyPrice)) : std::nullopt;
}
