#include "startup/login/LoginLogicGameLogin.h"

#include "base/Text.h"
#include "data/settings/GameUserData.h"
#include "engine/device/Digest.h"
#include "framework/log_config/ConfigureTool.h"
#include "framework/log_config/GameConfig.h"
#include "network/NetworkDriver.h"
#include "protocol/MessageText.h"
#include "startup/PlayerLogin.h"

void LoginLogicGameLogin::Enter() {
  LoginLogicBase::Enter();
  const std::string name = GameUserData::UserNameCache(), password = GameUserData::PassWordCache();
  if (name.empty() || password.empty()) return LogicManager().OnGameLogin();
  ReplyGameLogin(name, password);
}

std::string LoginLogicGameLogin::Digest(const std::string& userName, const std::string& passWord) {
  return Hex(Md5(text::Lower(userName) + ConfigureTool::GetData("LoginSalt") + passWord));
}

void LoginLogicGameLogin::ReplyGameLogin(const std::string& userName, const std::string& passWord) {
  const msg::CSLoginCheckByName request{.platformUid = userName + "|" + Digest(userName, passWord),
                                        .channelId = GameConfig::Instance().ChannelId(),
                                        .deviceInfo = DeviceDescription()};
  const Handle<LoginLogicGameLogin> self = *this;
  NetworkDriver::Instance().SendJsonHttp2(
      "loginCheckByName", MessageText::ToJson(request),
      [=, credentials = AuthCredentials{userName, passWord}](const JsonReply& reply) {
        if (self) self->OnLoginCheckByName(reply, credentials);
      },
      true);
}

void LoginLogicGameLogin::OnLoginCheckByName(const JsonReply& reply, const AuthCredentials& credentials) {
  if (!reply.success) {
    if (reply.data.empty()) return;  // no connection: a tip says so, and the player tries again
    ForgetRejectedCredentials(credentials);
    return LogicManager().OnLoginFailed(reply.message);
  }
  if (const auto key = reply.AsText()) {
    NetworkDriver::Instance().SetJsonHttpHeader("Authorization", *key);
    return;
  }
  const auto record = reply.As<msg::SCLoginCheckByName>();
  if (!record) return LogicManager().OnLoginFailed(record.error());
  auto& login = Account().login;
  login.userName = record->platformUid;
  login.loginType = record->loginType;
  login.loginKey = login.authCode = record->loginKey;
  login.sdkUserId = record->sdkUserId;
  GameUserData::SetUserNameCache(credentials.userName);
  GameUserData::SetPassWordCache(credentials.passWord);
  if (credentials.userName == GameUserData::QuickPlayUserNameCache()) login.quickPlayCacheRejected = false;
  LogicManager().SwitchState(LogicManager().isCheckVersionOver ? LoginLogicType::ServerList
                                                               : LoginLogicType::CheckVersion);
}

void LoginLogicGameLogin::ForgetRejectedCredentials(const AuthCredentials& credentials) {
  if (credentials.userName == GameUserData::UserNameCache()) GameUserData::SetPassWordCache("");
  if (credentials.userName == GameUserData::QuickPlayUserNameCache() &&
      credentials.passWord == GameUserData::QuickPlayPasswordCache()) {
    Account().login.quickPlayCacheRejected = true;
  }
}
