#pragma once
#include "startup/login/StageLoginLogicManager.h"

// One step of the login.
class LoginLogicBase : public FsmStateBase<LoginLogicType> {
 public:
  using FsmStateBase::FsmStateBase;
  void Enter() override { LogicManager().OnLoginLogicTypeChange(stateType); }

 protected:
  StageLoginLogicManager& LogicManager() const { return Controller<StageLoginLogicManager>(); }
  void GoOnAfterLogin() const {  // whichever way the account came in
    LogicManager().SwitchState(LogicManager().isCheckVersionOver ? LoginLogicType::ServerList
                                                                 : LoginLogicType::CheckVersion);
  }
  void LogInAgainOnNewLine();  // while this is the present step

 private:
  void OnNewLine(int result);
};
