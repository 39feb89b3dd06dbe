#pragma once
#include "battle/states/BattleState.h"

class BattleHero;

// A victory is celebrated on the field before the result screen opens; a defeat opens it at once.
class ResultState : public BattleState {
 public:
  using BattleState::BattleState;
  void Enter() override;
  void Update() override;

  static void StandForVictory(BattleHero& hero);  // as itself, with nothing of the fight left on it

 private:
  enum class ResultPhase { PopupText, Sweep, CameraRun, ResultPanel };
  bool IsDeadShowComplete() const;
  void BreakOff();
  void Sweep();
  void CameraRun();
  bool PlayWin(BattleHero& winner);
  void ResultPanel();

  ResultPhase curPhase = ResultPhase::PopupText;
  float passTime = 0;
};
