#include "battle/flow/BattleViewCtrlNormal.h"

#include "battle/entrance/EntranceState.h"
#include "battle/reconnect/ReconnectState.h"
#include "battle/states/BattlePlotState.h"
#include "battle/states/BattleRoundBeginState.h"
#include "battle/states/HeroAttackAfterState.h"
#include "battle/states/HeroAttackBeforeState.h"
#include "battle/states/HeroAttackState.h"
#include "battle/states/HeroAttackWaitState.h"
#include "battle/states/ResLoadState.h"
#include "battle/states/ResultState.h"

// The first state under a key stays, so a variant adds its own before these.
void BattleViewCtrlNormal::InitState() {
  AddState<BattleNoneState>(BattleStateEnum::None);
  AddState<ResLoadState>(BattleStateEnum::ResLoad);
  AddState<EntranceState>(BattleStateEnum::Entrance);
  AddState<BattlePlotState>(BattleStateEnum::Plot);
  AddState<BattleRoundBeginState>(BattleStateEnum::RoundBegin);
  AddState<HeroAttackWaitState>(BattleStateEnum::HeroAttackWait);
  AddState<HeroAttackBeforeState>(BattleStateEnum::HeroAttackBefore);
  AddState<HeroAttackState>(BattleStateEnum::HeroAttack);
  AddState<HeroAttackAfterState>(BattleStateEnum::HeroAttackAfter);
  AddState<ResultState>(BattleStateEnum::Result);
  AddState<ReconnectState>(BattleStateEnum::Reconnect);
}
