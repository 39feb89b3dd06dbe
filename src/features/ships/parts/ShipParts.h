#pragma once
#include <cstdint>

struct TableLifeSkillDecompose;
struct TableLifeSystemMaker;

// What the tables know of ships' parts, which the shipyard makes and takes apart.
namespace ShipParts {
const TableLifeSystemMaker* RecipeOf(int itemId);        // none for a part that nobody makes
const TableLifeSkillDecompose* DecomposeOf(int itemId);  // none for one that is not taken apart
int64_t CountOf(int itemId);
}
