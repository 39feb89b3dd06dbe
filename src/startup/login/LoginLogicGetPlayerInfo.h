#pragma once
#include "startup/login/LoginLogicBase.h"

// Makes ready for what the server tells of the player, and asks for the scene.
class LoginLogicGetPlayerInfo : public LoginLogicBase {
 public:
  using LoginLogicBase::LoginLogicBase;
  void Enter() override;

 private:
  void OnGetPlayerInfoSuccess();
};
