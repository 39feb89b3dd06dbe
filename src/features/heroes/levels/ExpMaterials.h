#pragma once
#include "data/heroes/ExpItemData.h"

using ExpItems = std::vector<ExpItemData>;

// What raises a level: which items of the bag, in groups of how many they are offered, and which of them go first.
//   const MaterialUse use{MaterialUse::HeroLevel, hero.level, TableConfig::HeroExpItemGroupSize};
struct MaterialUse {
  static constexpr int HeroLevel = 1013, Intimacy = 1025;  // the function of the items
  static constexpr int FORMATION_UPGRADE_ITEM = -1;        // formations have a table of their own

  int function = 0;
  int level = 0;       // what is preferred depends on it
  int packageNum = 1;  // for functions without a rule
};

namespace ExpMaterials {
// Whether the item is for this. `expNum` is what one gives.
bool CheckValueItem(int function, int itemId, bool& canUse, float& expNum);

ExpItems SelectAllExpCell(const MaterialUse& use);
ExpItems SelectAllFormationExpCell(bool ordered);

// Of what was chosen, as much as still fits: the preferred items first. The first one is taken even where it is too
// large. `allExp` is what that gives.
ExpItems SortItem(const ExpItems& chosen, const MaterialUse& use, int64_t allExpCanAdd, int64_t& allExp);

// Of what was chosen, what has not been used up since.
ExpItems StillThere(ExpItems chosen);

// Chosen for the player.
ExpItems AutoSelect(const MaterialUse& use, int64_t allExpCanAdd);
ExpItems AutoSelectFormationCell(int64_t allExpCanAdd, int cellCount);
}
