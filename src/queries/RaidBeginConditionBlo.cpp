/*
 * Folds the rows of a condition group into one RaidPreCondition, where a row's type decides which
 * field its content fills.
 */
#include "queries/RaidBeginConditionBlo.h"

#include "base/Cells.h"
#include "tables/TableRaidBeginCondition.h"

RaidPreCondition RaidBeginConditionBlo::GetBeginCondition(int groupId) {
  enum Type { Formation = 1, Placed, Required, Forbidden, Count };
  RaidPreCondition condition;
  for (const auto* row : tableRaidBeginConditionDao.GetByOneIndex(groupId)) {
    switch (row->type) {
      // Content that does not parse leaves the earlier value, so the last readable row wins.
      case Formation: condition.formationID = text::ParseOr(row->content, condition.formationID); break;
      case Placed:
        // The cell names the position first: a pair of 3 and 20 puts hero 20 at position 3.
        for (const auto& [position, heroId] : Cells<int, int>(row->content))
          condition.raidNpcDatas.push_back({.heroId = heroId, .heroPos = position});
        break;
      case Required: std::ranges::copy(Numbers(row->content), std::back_inserter(condition.heros)); break;
      case Forbidden: std::ranges::copy(Numbers(row->content), std::back_inserter(condition.unHeros)); break;
      case Count: condition.heroCount = text::ParseOr(row->content, condition.heroCount); break;
    }
  }
  return condition;
}
