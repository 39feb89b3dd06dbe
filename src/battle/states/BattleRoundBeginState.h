#pragma once
#include "battle/states/BattleState.h"

// Applies what a round begins with, and stays until the buffs that came and went have been seen.
class RoundOpening : public BattleState {
 public:
  using BattleState::BattleState;
  void Enter() override;
  void Update() override;

 protected:
  virtual void GoOn();

 private:
  float OnNotifyNextRoundExport();

  float roundBeginPreferDuration = 0, roundBeginPassTime = 0;
};

// A player who has let the first round pass fights automatically from the second on.
class BattleRoundBeginState : public RoundOpening {
 public:
  using RoundOpening::RoundOpening;
  void Enter() override;

 private:
  bool ShouldTurnAutomatic() const;
};

// The first round opens at plain speed.
class BattleRoundBeginStateAutoChess : public RoundOpening {
 public:
  using RoundOpening::RoundOpening;
  void Enter() override;
};

class BattleRoundBeginStateWarChess : public RoundOpening {
 public:
  using RoundOpening::RoundOpening;

 private:
  void GoOn() override;
};
