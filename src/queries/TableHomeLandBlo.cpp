/*
 * Works out what the home land tables do not state directly: numbers packed into a building
 * level's parameter text, the lobby level that allows another building, camera placements, and
 * which hero skills are active. Building questions run from type and level to a row, then through
 * ParseBuildingLevParam to one number. Skill questions split the hero's skills cell into triples
 * and, for the active and inactive lists, compare them with the player's hero. Two answers also
 * depend on live player data: the lobby level and the hero's level or star.
 */
#include "queries/TableHomeLandBlo.h"

#include "base/Cells.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "features/home_land/HomeLandData.h"
#include "protocol/Enumerations.h"
#include "tables/CellFaults.h"
#include "tables/TableHomeRobRefreshCost.h"

using enum msg::HomeBuildingType;

namespace {
// In "4,0,500" place 0 gives 4 hero slots and place 2 gives a storage of 500.
constexpr int heroSlots = 0, storage = 2;  // places in a building level's parameter
constexpr int highestDormLevel = 10;

// A building or level without a row yields an empty text and so 0, the same as a parameter that is
// too short.
int Parameter(int buildingType, int level, int position) {
  const auto* row = TableHomeLandBlo::GetHomeBuildingByLevel(buildingType, level);
  return TableHomeLandBlo::ParseBuildingLevParam(FieldOr(row, &TableHomeBuildingLev::param, {}), position);
}

int HeroSlots(const TableHomeBuildingLev* row) {
  const std::string_view param = FieldOr(row, &TableHomeBuildingLev::param, {});
  return HowMany(param, TableHomeLandBlo::ParseBuildingLevParam(param, heroSlots));
}

// A template because home grids and dress grids are different row types with the same camera field
// names. A missing grid gives a default Vec3.
template <class Row>
Vec3 CameraPosition(const Row* grid) {
  return grid ? Vec3(grid->cameraPositionX, grid->cameraPositionY, grid->cameraPositionZ) : Vec3();
}
template <class Row>
Vec3 CameraRotation(const Row* grid) {
  return grid ? Vec3(grid->cameraRotationX, grid->cameraRotationY, grid->cameraRotationZ) : Vec3();
}

// A skill is active once the player's hero has reached a level (kind 0) or a star (kind 1).
std::vector<TableHomeHeroSkill*> Skills(int heroId, bool active) {
  std::vector<TableHomeHeroSkill*> skills;
  const auto hero = Role().GetHeroData(heroId);
  const auto* row = TableHomeLandBlo::GetHomeHeroById(heroId);
  for (const auto& [skillId, kind, needed] : Cells<int, int, int>(FieldOr(row, &TableHomeHero::skills, {}))) {
    // Other kinds are in neither the active nor the inactive list, as there is nothing to compare
    // them with.
    if (kind != 0 && kind != 1) continue;
    // A hero the player does not have counts as 0, so any requirement of 1 or more leaves the
    // skill inactive.
    const int reached = FieldOr(hero, kind == 0 ? &HeroData::level : &HeroData::star, 0);
    auto* skill = TableHomeLandBlo::GetHomeHeroSkillById(skillId);
    // For an entry with kind 0 and needed 30, a hero at level 30 has it active and one at 29
    // inactive. Skills without a row of their own are dropped.
    if (skill && (reached >= needed) == active) skills.push_back(skill);
  }
  return skills;
}
}

// With no rows the result is the largest int, so check that the building type exists before
// counting up from it.
int TableHomeLandBlo::GetHomeBuildingMinLevel(int buildingType) {
  int least = std::numeric_limits<int>::max();
  for (const auto* row : GetHomeBuildingAllLevelDatas(buildingType)) least = std::min(least, row->level);
  return least;
}

int TableHomeLandBlo::ParseBuildingLevParam(std::string_view param, int position) {
  const auto parts = text::Split(param, ",");
  const auto* part = At(parts, position);
  // A place past the end and a part that is not a number both give 0, so callers cannot tell these
  // from a real 0.
  return part ? text::Parse<int>(*part).value_or(0) : 0;
}

int TableHomeLandBlo::GetBuildingHeroCount(int level, int buildingType) {
  return buildingType == WareHouse ? 0 : HeroSlots(GetHomeBuildingByLevel(buildingType, level));
}

int TableHomeLandBlo::GetBuildingMaxHeroCount(int buildingType) {
  // Takes the last row in table order, not the largest level, so the top level must stand last
  // among the building's rows.
  return HeroSlots(Last(GetHomeBuildingAllLevelDatas(buildingType)));
}

int TableHomeLandBlo::GetCreamBuidlingMaxStorage(int level, int buildingType) {
  // Only these two types are read for a storage number; every other type returns 0 without a
  // lookup.
  const bool isCream = buildingType == OriginalCreamHouse || buildingType == AdvanceCreamHouse;
  return isCream ? Parameter(buildingType, level, storage) : 0;
}

// The search starts above the given level, so the answer only has meaning for a slot that this
// level does not open yet.
int TableHomeLandBlo::GetDormitoryHeroItemUnlockLevel(int level, int slot) {
  for (int next = level + 1; next <= highestDormLevel; ++next) {
    // Slots count from 0, so slot 4 needs at least 5 places: if level 3 has 4 and level 4 has 5, a
    // search from level 2 returns 4. If no level opens it, the highest dorm level is returned.
    if (slot < Parameter(Dorm, next, heroSlots)) return next;
  }
  return std::max(level, highestDormLevel);
}

int TableHomeLandBlo::GetConditionCount(int buildingType) {
  const auto conditions = tableHomeBuildingConditionDao.GetByOneIndex(buildingType);
  const auto* condition =
      Find(conditions, &TableHomeBuildingCondition::unLockLevel, HomeLandData::Instance().HomeLobbyLevel());
  return FieldOr(condition, &TableHomeBuildingCondition::count, 0);
}

int TableHomeLandBlo::GetCanBuildNextLobbyLevel(int buildingType, int count) {
  const auto conditions = tableHomeBuildingConditionDao.GetByOneIndex(buildingType);
  // Sorting makes the first match the lowest lobby level. With counts 1, 2 and 3 at levels 1, 3
  // and 5, a player who has 2 gets level 5.
  std::ranges::stable_sort(conditions, {}, &TableHomeBuildingCondition::unLockLevel);
  const auto* next =
      Find(conditions, [&](const TableHomeBuildingCondition& condition) { return condition.count > count; });
  return FieldOr(next, &TableHomeBuildingCondition::unLockLevel, 0);
}

Vec3 TableHomeLandBlo::GetBuildingGridCameraPosition(int gridId) { return CameraPosition(GetHomeGrid(gridId)); }
Vec3 TableHomeLandBlo::GetBuildingGridCameraRotation(int gridId) { return CameraRotation(GetHomeGrid(gridId)); }
Vec3 TableHomeLandBlo::GetDressGridCameraPosition(int gridId) { return CameraPosition(GetDressGridInfo(gridId)); }
Vec3 TableHomeLandBlo::GetDressGridCameraRotation(int gridId) { return CameraRotation(GetDressGridInfo(gridId)); }

std::vector<TableHomeHeroSkill*> TableHomeLandBlo::GetHomeHeroSkills(int heroId) {
  std::vector<TableHomeHeroSkill*> skills;
  const auto cell = FieldOr(GetHomeHeroById(heroId), &TableHomeHero::skills, {});
  // Only the skill id matters here, so the other two parts are left as text, and skills of every
  // kind are listed whether active or not.
  for (const auto& [skillId, kind, needed] : Cells<int, std::string_view, std::string_view>(cell)) {
    if (auto* skill = GetHomeHeroSkillById(skillId)) skills.push_back(skill);
  }
  return skills;
}
std::vector<TableHomeHeroSkill*> TableHomeLandBlo::GetHomeHeroActivatedSkill(int heroId) {
  return Skills(heroId, true);
}
std::vector<TableHomeHeroSkill*> TableHomeLandBlo::GetHomeHeroInactiveSkill(int heroId) {
  return Skills(heroId, false);
}

// Ids are appended without removing duplicates, so the buffs of several skills can be gathered in
// one list by repeated calls.
void TableHomeLandBlo::GetSkillBuffIds(int skillId, std::vector<int>& buffIds) {
  const auto ids = Numbers(FieldOr(GetHomeHeroSkillById(skillId), &TableHomeHeroSkill::buffs, {}));
  buffIds.insert(buffIds.end(), ids.begin(), ids.end());
}

std::string_view TableHomeLandBlo::GetHomeLandPlunderCost(int refreshCount) {
  const TableHomeRobRefreshCost* last = nullptr;
  for (const auto* row : tableHomeRobRefreshCostDao) {
    // Keeps the row with the largest times that does not exceed refreshCount, whatever the table's
    // order. With times 1, 3 and 6, a count of 4 picks the row of 3. Rows with times 0 or less are
    // passed over, and a count of 0 gives an empty cost.
    if (row->times > FieldOr(last, &TableHomeRobRefreshCost::times, 0) && row->times <= refreshCount) last = row;
  }
  return FieldOr(last, &TableHomeRobRefreshCost::cost, "");
}
