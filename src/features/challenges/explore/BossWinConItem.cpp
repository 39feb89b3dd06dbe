/*
 * Fills one condition row with its alias and its score, such as "+50" for an extraScore of 50; an
 * id without a table row gives an empty text and "+0".
 */
#include "features/challenges/explore/BossWinConItem.h"

#include "engine/templates/Class.h"
#include "queries/ExploreDataBlo.h"

static Class<BossWinConItem> bossWinConItemEntry{"BossWinConItem"};

void BossWinConItem::Show(int conditionId) {
  using Condition = TableExploreExtraConditionPool;
  const auto* condition = ExploreDataBlo::GetExploreExtraConditionById(conditionId);
  conText = std::string(FieldOr(condition, &Condition::alias, ""));
  integralText = fmt::format("+{}", FieldOr(condition, &Condition::extraScore, 0));
}

template ClassInfo& ClassInfo::Of<BossWinConItem>();
