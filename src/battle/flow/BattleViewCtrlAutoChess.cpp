#include "battle/flow/BattleViewCtrlAutoChess.h"

#include "battle/states/BattleRoundBeginState.h"
#include "battle/states/HeroAttackWaitState.h"
#include "battle/states/ResLoadStateAutoChess.h"
#include "battle/states/ResultStateAutoChess.h"

void BattleViewCtrlAutoChess::InitState() {
  AddState<ResLoadStateAutoChess>(BattleStateEnum::ResLoad);
  AddState<BattleRoundBeginStateAutoChess>(BattleStateEnum::RoundBegin);
  AddState<HeroAttackWaitStateAutoChess>(BattleStateEnum::HeroAttackWait);
  AddState<ResultStateAutoChess>(BattleStateEnum::Result);
  BattleViewCtrlNormal::InitState();
}
