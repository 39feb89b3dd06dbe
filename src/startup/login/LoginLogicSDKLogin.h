#pragma once
#include "startup/login/LoginLogicBase.h"

// Logs in with the account of the shop that distributes the client.
class LoginLogicSDKLogin : public LoginLogicBase {
 public:
  using LoginLogicBase::LoginLogicBase;
  void Enter() override;
  void OnSDKLoginEnd(const std::string& /*userName*/) { GoOnAfterLogin(); }
};
