#pragma once
#include "base/Callback.h"
#include "features/auto_chess/fight/FightEntity.h"

// The fights of one round, of all players of the match, and the clock that they share.
class FightEntityCtr {
 public:
  void OnCreateAllFightEntity();
  void SwitchFightEntity(int64_t playerGuid);  // whose fight is watched
  FightEntity* CurFightEntity() const { return curEntity; }

  void OnTickFightEntty();
  void AllFightEntityFinished();  // but the one that is watched
  void OnDestroyAllFightEntity() { curFightPassTime = 0; }

  float CurFightPassTime() const { return curFightPassTime; }  // seconds that are left
  float EnterNormalizeFightTime() const;                       // and those that have passed
  bool isCalcFightTime = false;                                // the clock runs

  Callback<void()> onFightPassTimeOut;  // once, as the clock runs out

 private:
  std::map<int64_t, FightEntity> fightEntityMap;
  FightEntity* curEntity = nullptr;
  float curFightPassTime = 0;
};
