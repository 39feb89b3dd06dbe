#pragma once
#include "framework/core/FsmControllerBase.h"

// Whose turn it is in the catch puzzle. The server names them by these numbers.
enum class CatchActionFSMType { READY, NAVY, AI, END };

class CatchActionFSM : public FsmControllerBase<CatchActionFSMType> {
 public:
  CatchActionFSM() { CatchActionFSM::InitState(); }
  void InitState() override;
  void ClearAll();
};
