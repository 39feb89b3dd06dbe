#include "features/challenges/BloodyFightData.h"

#include "base/Log.h"

struct LimitChallengeData : BloodyFightData {};
static const LoginDataEntry<BloodyFightData> bloodyFightDataEntry;
static const LoginDataEntry<LimitChallengeData> limitChallengeDataEntry;

BloodyFightData& BloodyFightData::Instance2() { return Data<LimitChallengeData>(); }

BFHeroData* BloodyFightData::GetHero(int heroId) {
  const auto found = heros.find(heroId);
  if (found != heros.end()) return &found->second;
  Log::Info("Can not get hero ID:{}", heroId);
  return nullptr;
}
