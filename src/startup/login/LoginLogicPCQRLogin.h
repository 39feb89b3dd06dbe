#pragma once
#include "startup/login/LoginLogicBase.h"

// Logs in by a code on the screen, which the player scans with a phone.
class LoginLogicPCQRLogin : public LoginLogicBase {
 public:
  using LoginLogicBase::LoginLogicBase;
  void Enter() override {
    LoginLogicBase::Enter();
    LogicManager().OnPCQRLogin();
  }
  void OnPCQRLoginEnd(const std::string& /*userName*/) { GoOnAfterLogin(); }
};
