#include "startup/login/LoginLogicConnectSocket.h"

#include "data/settings/GameUserData.h"
#include "network/NetworkDriver.h"

void LoginLogicConnectSocket::Enter() {
  LoginLogicBase::Enter();
  const auto& server = Account().login.choosedServerInfo;
  if (!server) return LogicManager().SwitchState(LoginLogicType::ServerList);
  auto& driver = NetworkDriver::Instance();
  const std::string address = fmt::format("{}:{}", server->ip, server->port);
  // A line that is open may lead to the server that was chosen before.
  if (driver.SocketIsConnected() && connectedTo == address)
    return LogicManager().SwitchState(LoginLogicType::EnterGame);
  connectedTo = address;
  driver.socketLoginCallback.Add({this, &LoginLogicConnectSocket::SocketLogin});
  Account().login.hasConnect = true;
  driver.SetNetDataFull(server->ip, server->port, 0, "");
}

void LoginLogicConnectSocket::SocketLogin(int result) {
  Account().login.hasConnect = result == 0;
  if (result != 0) return;  // the player may try again
  LogicManager().OnConnectSuccess();
  LogicManager().SwitchState(LoginLogicType::EnterGame);
}

void LoginLogicConnectSocket::Leave() {
  NetworkDriver::Instance().socketLoginCallback.Remove({this, &LoginLogicConnectSocket::SocketLogin});
}
