#pragma once
#include "protocol/login.h"
#include "startup/login/LoginLogicBase.h"

// Makes a role where the account has none on the server.
class LoginLogicCreatePlayer : public LoginLogicBase {
 public:
  using LoginLogicBase::LoginLogicBase;
  void Enter() override;
  void ReplayCreatePlayer(int gender, const std::string& name);
  void ReplayGetRandomPlayerName(int gender);

 private:
  void SCGetRandomNameCallback(const msg::SCGetRandomName& reply) { LogicManager().OnGetRandomPlayerName(reply.name); }
  void SCCreatePlayerCallback(const msg::SCCreatePlayer&) { Done(); }
  void Done();
};
