/*
 * Advances all fights of a round by one shared clock that counts down to 0. The fights must be
 * created before one can be chosen as watched, and each tick then moves all of them, watched or
 * not.
 */
#include "features/auto_chess/fight/FightEntityCtr.h"

#include "base/Clock.h"
#include "features/auto_chess/AutoChessManager.h"
#include "tables/TableConfig.h"

void FightEntityCtr::OnCreateAllFightEntity() {
  // This points into the map, so it is emptied before the map is.
  curEntity = nullptr;
  fightEntityMap.clear();
  for (const auto& player : AutoChessManager::Ins().cacheData.GetAllPlayerList()) {
    fightEntityMap.insert_or_assign(player->guid, FightEntity(player->GetFightPackage()));
  }
  isCalcFightTime = false;
  curFightPassTime = static_cast<float>(TableConfig::AutoChessFightDurationTime);
}

void FightEntityCtr::SwitchFightEntity(int64_t playerGuid) {
  const auto found = fightEntityMap.find(playerGuid);
  if (found == fightEntityMap.end()) throw KeyNotFound(fmt::format("player {} has no fight in this round", playerGuid));
  curEntity = &found->second;
}

void FightEntityCtr::OnTickFightEntty() {
  // The fights see the time from before this tick. With 0.01 left and a delta of 0.02, the
  // callback below runs now, but waiting fights end on the next tick.
  for (auto& [guid, entity] : fightEntityMap) entity.OnFightTick(curFightPassTime);
  if (isCalcFightTime) curFightPassTime = std::max(0.f, curFightPassTime - TheClock().unscaledDelta);
  // The clock stays at 0, so the callback is taken out before it runs, or it would run again each
  // tick.
  if (curFightPassTime <= 0) std::exchange(onFightPassTimeOut, {})();
}

void FightEntityCtr::AllFightEntityFinished() {
  for (auto& [guid, entity] : fightEntityMap) {
    if (&entity != curEntity) entity.ComplateFightFinished();
  }
}

float FightEntityCtr::EnterNormalizeFightTime() const {
  return static_cast<float>(TableConfig::AutoChessFightDurationTime) - curFightPassTime;
}
