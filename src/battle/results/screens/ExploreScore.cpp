/*
 * Breaks the settlement of an explore fight into a basic and an extra score, and collects the
 * details behind the extra one. Points for health and rounds open the extra score; met conditions
 * then add to one side or the other, and the extra score rows come last.
 */
#include "battle/results/screens/ExploreScore.h"

#include "protocol/explore.h"
#include "queries/ExploreDataBlo.h"

ExploreScore::ExploreScore(const msg::SCExploreFightSettle& settle)
    : extra(settle.hpScore + settle.roundNumScore),
      details{.extraScoreIds = settle.extraScoreId,
              .extraScoreValue = settle.extraScoreNum,
              .remainingHp = settle.selfLastHpPersent,
              .remainingHpScore = settle.hpScore} {
  // Without points for rounds both fields keep their -1, which tells that apart from a real
  // number.
  if (settle.roundNumScore > 0) details.roundNum = settle.roundNum, details.roundNumScore = settle.roundNumScore;

  std::vector<Condition> difficult;
  // Ids and states belong together by index, so the shorter list sets the end: 3 ids with 2 states
  // give 2 conditions.
  for (size_t i = 0; i < std::min(settle.conditionId.size(), settle.conditionList.size()); ++i) {
    const Condition condition{ExploreDataBlo::GetExploreExtraConditionById(settle.conditionId[i]),
                              settle.conditionList[i] == 1};
    if (!condition.row) {
      Log::Warning("TableExploreExtraCondition is Missing id:{}", settle.conditionId[i]);
      // Skipping keeps null rows out of both lists; the sorts below and the result screen read the
      // row unchecked.
      continue;
    }
    const bool isDifficult = condition.row->isDifficult == 2;
    (isDifficult ? difficult : basicConditions).push_back(condition);
    if (condition.isMet) (isDifficult ? extra : basic) += condition.row->extraScore;
  }
  std::ranges::sort(basicConditions, {}, [](const Condition& each) { return each.row->id; });
  // False sorts before true, so the met ones lead and ids decide within each group: met 7, unmet
  // 3, met 5 becomes 5, 7, 3.
  std::ranges::sort(difficult, {}, [](const Condition& each) { return std::pair(!each.isMet, each.row->id); });
  for (const auto& [row, isMet] : difficult) {
    details.conditionIds.push_back(row->id);
    details.conditionStates.push_back(isMet);
  }

  for (size_t i = 0; i < std::min(settle.extraScoreId.size(), settle.extraScoreNum.size()); ++i) {
    if (const auto* row = ExploreDataBlo::GetExploreExtraScoreById(settle.extraScoreId[i])) {
      // A row worth 50 points that was scored 3 times adds 150.
      extra += row->score * settle.extraScoreNum[i];
    } else {
      Log::Warning("TableExploreExtraScore is Missing id:{}", settle.extraScoreId[i]);
    }
  }
}
