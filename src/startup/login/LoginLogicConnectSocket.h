#pragma once
#include "startup/login/LoginLogicBase.h"

// Connects to the chosen game server.
class LoginLogicConnectSocket : public LoginLogicBase {
 public:
  using LoginLogicBase::LoginLogicBase;
  void Enter() override;
  void Leave() override;

 private:
  void SocketLogin(int result);  // 0: connected
  std::string connectedTo;       // address and port of the present line
};
