#pragma once
#include "tables/ItemStrings.h"

// What rewards of experience lead to, before the server has given them.
namespace CommonMethod {
struct LevelExp {
  int level = 1;
  int64_t exp = 0;  // within the level
  bool isMaxLevel = false;
  bool operator==(const LevelExp&) const = default;
};
inline constexpr int anyLevel = std::numeric_limits<int>::max();  // else what the highest can't take stays there
int64_t ConvertToTotalPlayerLevelExp(int level, int64_t exp);
LevelExp ConvertFromTotalPlayerLevelExp(int64_t totalExp, int highestLevel = anyLevel);
int64_t ConvertToTotalHeroLevelExp(int level, int64_t exp);
LevelExp ConvertFromTotalHeroLevelExp(int64_t totalExp, int highestLevel = anyLevel);

struct SplitExp {
  ItemList items;  // what is no experience
  int64_t playerExp = 0, heroExp = 0;
};
SplitExp ExtractExpFromItemList(const ItemList& items);
}
