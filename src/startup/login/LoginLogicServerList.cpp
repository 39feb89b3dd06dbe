#include "startup/login/LoginLogicServerList.h"

#include "framework/config/PlayerSDKNeedData.h"
#include "network/NetworkDriver.h"
#include "startup/login/ServerCtr.h"
#include "startup/login/ServerListRequest.h"

void LoginLogicServerList::Enter() {
  LoginLogicBase::Enter();
  if (!ServerCtr::isTestGetList) SendCSGetServerInfo();
}

void LoginLogicServerList::SendCSGetServerInfo() {
  const std::string request = MessageText::ToJson(ServerListRequest<msg::CSGetServerInfo>());
  NetworkDriver::Instance().SendJsonHttp2("getServerInfo", request, {this, &LoginLogicServerList::OnGetServerList});
}

void LoginLogicServerList::OnGetServerList(const JsonReply& reply) {
  if (LogicManager().GetCurrentState() != this) return;  // the client has begun anew since it asked
  LogicManager().AfterLoginShowLoginGameButtn();
  const auto list = reply.success ? reply.As<msg::SCGetServerList>() : std::unexpected(reply.message);
  if (!list) {
    Log::Warning("the servers are not known: {}", list.error());
    return LogicManager().OnGetServerListFailed();
  }
  Account().SetServerList(*list);
  LogicManager().OnGetServerList();
}

void LoginLogicServerList::ReplyGetServerList(int64_t serverGlobalId) {
  const auto server = Account().FindServer(serverGlobalId);
  if (!server) return;
  Account().ChooseServer(server);
  PlayerSDKNeedData::Instance().role.serverName = server->name;
  LogicManager().OnEnterGame();
}
