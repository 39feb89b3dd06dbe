/*
 * Checks an account name and password with the account server. `Enter` tries the remembered pair
 * by itself and opens the login page at once only if either is missing; `ReplyGameLogin` takes
 * what was typed. Both send the same command, and its answer comes back with the credentials that
 * were sent. An accepted login is stored and cached before the login goes on, while a refused one
 * drops the remembered password of that name.
 */
#include "startup/login/LoginLogicGameLogin.h"

#include "base/Text.h"
#include "data/settings/DeviceData.h"
#include "data/settings/GameConfigData.h"
#include "data/settings/GameUserData.h"
#include "engine/device/Digest.h"
#include "framework/config/ConfigureTool.h"
#include "framework/config/GameConfig.h"
#include "protocol/common.h"
#include "startup/login/AccountCommand.h"

void LoginLogicGameLogin::Enter() {
  LoginLogicBase::Enter();
  const std::string name = GameUserData::UserNameCache(), password = GameUserData::PassWordCache();
  isAutomatic = !name.empty() && !password.empty();
  if (isAutomatic) {
    SendCSLoginCheckByName(name, password);
  } else {
    LogicManager().OnGameLogin();
  }
}

void LoginLogicGameLogin::ReplyGameLogin(const std::string& userName, const std::string& passWord) {
  isAutomatic = false;
  SendCSLoginCheckByName(userName, passWord);
}

std::string LoginLogicGameLogin::Digest(const std::string& userName, const std::string& passWord) {
  // Only the name is lowered: for "Bob" the digest covers "bob", the salt and the password as
  // typed, while the request still begins with "Bob|".
  return Hex(Md5(text::Lower(userName) + ConfigureTool::GetData("LoginSalt") + passWord));
}

void LoginLogicGameLogin::SendCSLoginCheckByName(const std::string& userName, const std::string& passWord) {
  const msg::CSLoginCheckByName request{.platformUid = userName + "|" + Digest(userName, passWord),
                                        .channelId = GameConfig::Instance().ChannelId(),
                                        .deviceInfo = DeviceData::GenerateDeviceInfo()};
  SendAccountCommand("loginCheckByName", request, {userName, passWord}, *this, &LoginLogicGameLogin::OnLoginCheckByName,
                     true);
}

void LoginLogicGameLogin::OnLoginCheckByName(const JsonReply& reply, const AuthCredentials& credentials) {
  // The client has begun anew since it asked, and may have no resources yet.
  if (LogicManager().GetCurrentStateType() < LoginLogicType::SDKLogin) return;
  if (reply.refused) {
    ForgetRejectedCredentials(credentials);
    return LogicManager().OnLoginFailed(reply.message);
  }
  const auto key = reply.AsText();
  // A text answer is taken as a key for later requests and not as a login, even when marked
  // successful.
  if (reply.success && !key) return Accept(reply, credentials);
  if (key) NetworkDriver::Instance().SetJsonHttpHeader("Authorization", *key);
  if (isAutomatic) LogicManager().OnGameLogin();
}

void LoginLogicGameLogin::Accept(const JsonReply& reply, const AuthCredentials& credentials) {
  const auto record = reply.As<msg::SCLoginCheckByName>();
  if (!record) {
    Log::Warning("the login's answer cannot be read: {}", record.error());
    return LogicManager().OnLoginFailed("");
  }
  auto& login = Account().login;
  login.userName = record->platformUid;
  login.loginType = record->loginType;
  login.loginKey = GameConfigData::authCode = record->loginKey;
  login.sdkUserId = record->sdkUserId;
  GameUserData::SetUserNameCache(login.userName);
  GameUserData::SetPassWordCache(credentials.passWord);
  if (credentials.userName == GameUserData::QuickPlayUserNameCache()) Account().quickPlayCacheRejected = false;
  GoOnAfterLogin();
}

void LoginLogicGameLogin::ForgetRejectedCredentials(const AuthCredentials& request) {
  // The name stays, but without a password the next `Enter` opens the page instead of trying
  // again.
  if (request.userName == GameUserData::UserNameCache()) GameUserData::SetPassWordCache("");
  // Here the password must match too, so a mistyped one does not mark the remembered quick play
  // account as rejected.
  if (request.userName == GameUserData::QuickPlayUserNameCache() &&
      request.passWord == GameUserData::QuickPlayPasswordCache()) {
    Account().quickPlayCacheRejected = true;
  }
}
