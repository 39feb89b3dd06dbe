#pragma once
#include "network/http/JsonHttpManager.h"
#include "startup/login/LoginLogicBase.h"

// Fetches the game servers and the account's roles on them; the player chooses one.
class LoginLogicServerList : public LoginLogicBase {
 public:
  using LoginLogicBase::LoginLogicBase;
  void Enter() override;
  void ReplyGetServerList(int64_t serverGlobalId);  // the player's choice
  void ReplyEnterGame() { LogicManager().SwitchState(LoginLogicType::ConnectSocket); }

 private:
  void SendCSGetServerInfo();
  void OnGetServerList(const JsonReply& reply);
};
