#pragma once
#include "battle/units/BattleHeroCtrl.h"

// A state that knows its unit.
class BattleHeroState : public FsmStateBase<FightUnitStateEnum> {
 public:
  using FsmStateBase::FsmStateBase;

 protected:
  BattleHeroCtrl& heroCtrl = Controller<BattleHeroCtrl>();
  BattleHero& hero = heroCtrl.battleHero;
};

// Before the battle, and after it.
class BattleHeroNoneState : public BattleHeroState {
 public:
  using BattleHeroState::BattleHeroState;
};
