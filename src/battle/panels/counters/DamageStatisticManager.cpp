/*
 * Files each fight's damage figures under its uid; a later result with the same uid replaces the
 * earlier one.
 */
#include "battle/panels/counters/DamageStatisticManager.h"

#include "protocol/battle.h"

void DamageStatisticManager::OnBattleResult(const msg::SCFightResult& result) {
  _statistics[result.fightUid] = {result.fightUid, result.endRound, result.damageInfos};
}

const DamageStatistics* DamageStatisticManager::GetDamageStatistics(int64_t fightUid) const {
  const auto found = _statistics.find(fightUid);
  // Null for an unknown fight. Adding other fights does not move the entry.
  return found == _statistics.end() ? nullptr : &found->second;
}
