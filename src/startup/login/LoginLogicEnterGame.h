#pragma once
#include "protocol/login.h"
#include "startup/login/LoginLogicBase.h"

// Logs in to the game server, which may be full.
class LoginLogicEnterGame : public LoginLogicBase {
 public:
  using LoginLogicBase::LoginLogicBase;
  void Enter() override;
  void ReplyLeaveQueue();

 private:
  void SendCSPlayerLogin();
  void ReciveSCPlayerLogin(const msg::SCPlayerLogin& reply);
  void ReceiveSCServerFull(const msg::SCServerFull& reply);
  void ReceiveSCNotifyPlayer2Login(const msg::SCNotifyPlayer2Login& reply);
};
