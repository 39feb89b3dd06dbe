#pragma once
#include <map>

#include "framework/core/Singleton_Plano.h"
#include "protocol/Ref.h"

namespace msg {
struct HeroDamageInfo;
struct SCFightResult;
}

struct DamageStatistics {
  int64_t fightUid = 0;
  int endRound = 0;
  std::vector<msg::Ref<msg::HeroDamageInfo>> damageInfo;
};

// What each hero did in each fight, for the screens that follow it.
class DamageStatisticManager : public Singleton_Plano<DamageStatisticManager> {
 public:
  void OnBattleResult(const msg::SCFightResult& result);
  const DamageStatistics* GetDamageStatistics(int64_t fightUid) const;

 private:
  std::map<int64_t, DamageStatistics> _statistics;
};
