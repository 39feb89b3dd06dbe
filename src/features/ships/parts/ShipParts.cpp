/*
 * Looks up ships' parts in the recipe and decompose tables, and counts those the player holds.
 */
#include "features/ships/parts/ShipParts.h"

#include "base/Find.h"
#include "data/player/StaticData.h"
#include "protocol/Enumerations.h"
#include "tables/TableLifeSkillDecompose.h"
#include "tables/TableLifeSystemMaker.h"

static constexpr int shipyard = msg::LifeSkillType::LIFE_COMPOSE_SHIP;

const TableLifeSystemMaker* ShipParts::RecipeOf(int itemId) {
  // Matches the skill type as well as the item, so a row for the same item under another skill
  // isn't taken for a shipyard recipe.
  return Find(tableLifeSystemMakerDao, &TableLifeSystemMaker::skillType, shipyard, &TableLifeSystemMaker::getItem,
              itemId);
}

const TableLifeSkillDecompose* ShipParts::DecomposeOf(int itemId) {
  return Find(tableLifeSkillDecomposeDao, &TableLifeSkillDecompose::skillType, shipyard,
              &TableLifeSkillDecompose::itemId, itemId);
}

int64_t ShipParts::CountOf(int itemId) { return Root().GetItemCountById(itemId, msg::ItemBaseType::ITEM); }
