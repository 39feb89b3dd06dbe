/*
 * Finds what entrusting medicine work costs at the player's present skill level. The level comes
 * from the player's data, picks a row of the skill level table, and one cost cell of that row is
 * parsed into items.
 */
#include "queries/TableLifeSystemMakerBlo.h"

#include "data/player/PlayerData.h"
#include "protocol/crafting.h"
#include "protocol/Enumerations.h"

namespace {
// The member pointer selects the cost column, so making and decomposing share the whole path. A
// player without the skill, or a level without a row, leads to an empty cell being parsed.
ItemList CostAtMyLevel(std::string_view TableLifeSkillLevel::* cost) {
  const auto skill = Me().GetLifeSkillByType(msg::LifeSkillType::LIFE_COMPOSE_MEDICINE);
  const auto* level = skill ? TableLifeSystemMakerBlo::GetMedicineLevelTable(skill->level) : nullptr;
  return CommonMethod::ParseItemBase(FieldOr(level, cost, {}));
}
}

TableLifeSkillLevel* TableLifeSystemMakerBlo::GetMedicineLevelTable(int level) {
  // The table holds levels of several life skills, so the level alone would not identify a row.
  return Find(tableLifeSkillLevelDao, &TableLifeSkillLevel::skillType, msg::LifeSkillType::LIFE_COMPOSE_MEDICINE,
              &TableLifeSkillLevel::level, level);
}

ItemList TableLifeSystemMakerBlo::GetEntrustItems() { return CostAtMyLevel(&TableLifeSkillLevel::medicineEntrustCost); }
ItemList TableLifeSystemMakerBlo::GetDecomposeEntrustItems() {
  return CostAtMyLevel(&TableLifeSkillLevel::decomposeEntrustCost);
}
