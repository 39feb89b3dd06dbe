#pragma once
#include "battle/states/BattleState.h"

// Between two turns: asks for the next one, or ends the battle.
class HeroAttackWaitState : public BattleState {
 public:
  using BattleState::BattleState;
  void Enter() override;
  void Update() override;
  static bool IsHaveNextActionInLayer();

 protected:
  virtual void NotifyActionReady();
  void AskOnce();
  void BeginQueuedTurn();

 private:
  bool isNotifyNextActionReady = false;
};

// Its time is up with its result, whatever is left to play.
class HeroAttackWaitStateAutoChess : public HeroAttackWaitState {
 public:
  using HeroAttackWaitState::HeroAttackWaitState;
  void Update() override;

 private:
  void NotifyActionReady() override;
};

// Asks for nothing: the display ends when what came has been played.
class HeroAttackWaitStateWarChess : public HeroAttackWaitState {
 public:
  using HeroAttackWaitState::HeroAttackWaitState;
  void Update() override;
};
