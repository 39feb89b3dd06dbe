/*
 * Converts between a level with the experience inside it and one running total, for players and
 * heroes alike. Total and Climb hold the arithmetic and take OfPlayer or OfHero as the source of
 * each level's need. To apply a reward, a caller makes a total, adds to it and converts back.
 */
#include "data/common/Levels.h"

#include "protocol/common.h"
#include "queries/TableHeroLevelBlo.h"
#include "queries/TablePlayerLevelExpBlo.h"

namespace {
using Need = std::optional<int64_t>;  // of experience, to leave a level; none past the last one

Need OfPlayer(int level) {
  const auto* row = TablePlayerLevelExpBlo::GetPlayerLevelExpById(level);
  return row ? Need(row->upGradeExp) : std::nullopt;
}
Need OfHero(int level) {
  const auto* row = TableHeroLevelBlo::GetTableHeroLevel(level);
  return row ? Need(row->exp) : std::nullopt;
}

// Adds the needs of the levels below this one. With needs of 100 and 200, level 3 with 50 gives
// 350.
int64_t Total(Need (*needOf)(int), int level, int64_t exp) {
  for (int l = 1; l < level; ++l) {
    const Need need = needOf(l);
    if (!need) break;
    exp += *need;
  }
  return exp;
}

// Undoes Total: 350 loses 100, then 200, and ends at level 3 with 50. Experience that exactly
// meets a need moves up and leaves 0.
CommonMethod::LevelExp Climb(Need (*needOf)(int), int64_t exp, int highest) {
  int level = 1;
  while (exp > 0 && level < highest) {
    const Need need = needOf(level);
    // A level without a need is the last, so the surplus stays in exp. Stopping at `highest` does
    // not set this flag.
    if (!need) return {level, exp, true};
    if (exp < *need) break;
    exp -= *need;
    ++level;
  }
  return {level, exp};
}
}

int64_t CommonMethod::ConvertToTotalPlayerLevelExp(int level, int64_t exp) { return Total(OfPlayer, level, exp); }
CommonMethod::LevelExp CommonMethod::ConvertFromTotalPlayerLevelExp(int64_t total, int highest) {
  return Climb(OfPlayer, total, highest);
}
int64_t CommonMethod::ConvertToTotalHeroLevelExp(int level, int64_t exp) { return Total(OfHero, level, exp); }
CommonMethod::LevelExp CommonMethod::ConvertFromTotalHeroLevelExp(int64_t total, int highest) {
  return Climb(OfHero, total, highest);
}

CommonMethod::SplitExp CommonMethod::ExtractExpFromItemList(const ItemList& items) {
  SplitExp split;
  for (const auto& item : items) {
    if (item->type == msg::ItemBaseType::EXP) {
      split.playerExp += item->num;
    } else if (item->type == msg::ItemBaseType::HEROEXP) {
      split.heroExp += item->num;
    } else {
      split.items.push_back(item);
    }
  }
  return split;
}
