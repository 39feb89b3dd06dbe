#pragma once
#include "startup/login/StageLoginLogicManager.h"

// One step of the login.
class LoginLogicBase : public FsmStateBase<LoginLogicType> {
 public:
  using FsmStateBase::FsmStateBase;
  void Enter() override { LogicManager().OnLoginLogicTypeChange(stateType); }

 protected:
  StageLoginLogicManager& LogicManager() const { return Controller<StageLoginLogicManager>(); }
};
