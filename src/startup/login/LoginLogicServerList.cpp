#include "startup/login/LoginLogicServerList.h"

#include "data/settings/GameUserData.h"
#include "engine/device/Device.h"
#include "framework/log_config/GameConfig.h"
#include "framework/log_config/PlayerSDKNeedData.h"
#include "network/NetworkDriver.h"
#include "protocol/MessageText.h"

void LoginLogicServerList::Enter() {
  LoginLogicBase::Enter();
  const GameConfig& config = GameConfig::Instance();
  const msg::CSGetServerInfo request{.appVersion = config.AppVersion(),
                                     .resVersoin = fmt::to_string(config.ResVersion()),
                                     .platformUid = Account().login.userName,
                                     .channelId = config.ChannelId(),
                                     .deviceId = TheDevice().id};
  NetworkDriver::Instance().SendJsonHttp2("getServerInfo", MessageText::ToJson(request),
                                          {this, &LoginLogicServerList::OnGetServerList});
}

void LoginLogicServerList::OnGetServerList(const JsonReply& reply) {
  LogicManager().AfterLoginShowLoginGameButtn();
  if (!reply.success) return;
  const auto list = reply.As<msg::SCGetServerList>();
  if (!list) return Log::Error("the list of servers: {}", list.error());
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
