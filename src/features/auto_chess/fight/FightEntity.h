#pragma once
#include "features/auto_chess/fight/FightPackage.h"
#include "features/auto_chess/fight/FightState.h"

// One player's fight, followed also while another board is watched, so that a viewer who comes later sees it from where
// it is.
class FightEntity {
 public:
  explicit FightEntity(FightPackage fight);

  int64_t PlayerGUID() const { return package.playerGuid; }
  CampState ThisCampState() const { return campState; }
  FightState CurFightState() const { return curState; }
  void SetCurState(FightState state) { curState = state; }
  void ComplateFightFinished() { curState = FightState::DirectResult; }

  void OnFightTick(float secondsLeft);  // of the round's fights

 private:
  CampState CalcCampState() const;

  FightPackage package;
  CampState campState;
  FightState curState = FightState::CreateShip;
};
