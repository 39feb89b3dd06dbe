#pragma once
#include "startup/updates/StageEnterLogicManager.h"

// One step of the way to a current client.
class EnterLogicBase : public FsmStateBase<EnterLogicType> {
 public:
  using FsmStateBase::FsmStateBase;
  void Enter() override { LogicManager().OnEnterLogicTypeChange(stateType); }

 protected:
  StageEnterLogicManager& LogicManager() const { return Controller<StageEnterLogicManager>(); }
};
