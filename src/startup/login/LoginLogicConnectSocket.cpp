/*
 * Opens the line to the chosen server, or reuses the one already open, and then goes on to
 * entering the game. The listener is added only when a new line is opened, and `Leave` removes it
 * whichever way was taken.
 */
#include "startup/login/LoginLogicConnectSocket.h"

#include "data/settings/GameUserData.h"
#include "network/NetworkDriver.h"
#include "startup/login/views/UIServer.h"

void LoginLogicConnectSocket::Enter() {
  LoginLogicBase::Enter();
  const auto server = Account().choosedServerInfo();
  if (!server) return LogicManager().SwitchState(LoginLogicType::ServerList);
  auto& driver = NetworkDriver::Instance();
  const std::string address = fmt::format("{}:{}", server->ip, server->port);
  UIServer::HasConnect = true;
  // A line that is open may lead to the server that was chosen before.
  if (driver.SocketIsConnected() && connectedTo == address)
    return LogicManager().SwitchState(LoginLogicType::EnterGame);
  // Noted before the outcome is known, which is why the test above also asks whether the socket is
  // connected.
  connectedTo = address;
  driver.socketLoginCallback.Add({this, &LoginLogicConnectSocket::SocketLogin});
  driver.SetNetDataFull(server->ip, server->port, 0, "");
}

void LoginLogicConnectSocket::SocketLogin(int result) {
  UIServer::HasConnect = result == 0;
  if (result != 0) return;  // the player may try again
  LogicManager().OnConnectSuccess();
  LogicManager().SwitchState(LoginLogicType::EnterGame);
}

void LoginLogicConnectSocket::Leave() {
  NetworkDriver::Instance().socketLoginCallback.Remove({this, &LoginLogicConnectSocket::SocketLogin});
}
