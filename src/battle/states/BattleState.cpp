/*
 * Hands a battle state its controller as a BattleViewCtrl; the cast is unchecked, so it must be
 * one.
 */
#include "battle/states/BattleState.h"

#include "battle/flow/BattleViewCtrl.h"

BattleState::BattleState(BattleStateEnum state, FsmControllerBase<BattleStateEnum>& controller)
    : FsmStateBase(state, controller), viewCtrl(static_cast<BattleViewCtrl&>(controller)) {}
