#include "features/mini_games/catch_puzzle/CatchActionFSM.h"

#include "features/mini_games/catch_puzzle/CatchActionManager.h"

namespace {
using CatchActionState = FsmStateBase<CatchActionFSMType>;

struct CatchActionStateReady : CatchActionState {
  using FsmStateBase::FsmStateBase;
  void Enter() override { CatchActionManager::OnEnterCatchAction(); }
};
struct CatchActionStateNavy : CatchActionState {  // waits for a tap on the board
  using FsmStateBase::FsmStateBase;
};
struct CatchActionStateAI : CatchActionState {
  using FsmStateBase::FsmStateBase;
  void Enter() override { CatchActionManager::Instance().MoveRunaway(); }
};
struct CatchActionStateEnd : CatchActionState {
  using FsmStateBase::FsmStateBase;
  void Enter() override { CatchActionManager::Instance().ShowEnd(); }
};
}

void CatchActionFSM::InitState() {
  using enum CatchActionFSMType;
  FsmControllerBase::InitState();
  AddState<CatchActionStateReady>(READY);
  AddState<CatchActionStateNavy>(NAVY);
  AddState<CatchActionStateAI>(AI);
  AddState<CatchActionStateEnd>(END);
}

void CatchActionFSM::ClearAll() {
  StopStateManager();
  allStates.clear();
}
