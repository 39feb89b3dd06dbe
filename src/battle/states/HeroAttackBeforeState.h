#pragma once
#include "battle/states/BattleState.h"

class BattleHero;
class HeroOnceAction;

// Shows what befalls a unit before it acts. A turn in which it can do nothing ends here.
class HeroAttackBeforeState : public BattleState {
 public:
  using BattleState::BattleState;
  void Enter() override;
  void Update() override;

 protected:
  virtual void Focus(const BattleHero& actor) const;

 private:
  static constexpr float attackBeforeTimeout = 1;
  void HeroAttackEnd();

  std::shared_ptr<HeroOnceAction> onceAction;
  float preferAttackBeforeDuration = 0, attackWaitTime = 0;
  bool isHeroNoAction = false;
};

// On the board the camera stays, and the pieces turn to each other.
class HeroAttackBeforeStateWarChess : public HeroAttackBeforeState {
 public:
  using HeroAttackBeforeState::HeroAttackBeforeState;
  void Enter() override;

 private:
  void Focus(const BattleHero&) const override {}
};
