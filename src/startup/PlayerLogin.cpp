#include "startup/PlayerLogin.h"

#include "data/settings/DeviceData.h"
#include "data/settings/GameConfigData.h"
#include "data/settings/GameUserData.h"
#include "framework/config/GameConfig.h"
#include "platform/PlatformSDK.h"
#include "protocol/common.h"
#include "startup/GameMain.h"

static int PlayerType() {
  enum { Newcomer, Returning, Vip };
  if (Account().login.isVip) return Vip;
  return Account().isOldPlayer() ? Returning : Newcomer;
}

msg::CSPlayerLogin PlayerLogin() {
  const GameConfig& config = GameConfig::Instance();
  const auto& login = Account().login;
  const auto server = Account().choosedServerInfo();
  return {.appVersion = config.AppVersion(),
          .resVersoin = fmt::to_string(config.ResVersion()),
          .channelId = config.ChannelId(),
          .deviceId = DeviceData::DeviceIdentifier(),
          .deviceInfo = DeviceData::GenerateDeviceInfo(),
          .platformUid = login.userName,
          .authCode = GameConfigData::authCode,
          .loginType = GameMain::isSDKLogin ? 0 : 1,
          .serverId = server ? server->sid : 0,
          .globalId = server ? static_cast<int32_t>(server->gid) : 0,
          .playerType = PlayerType(),
          .sdkUserId = login.sdkUserId,
          .channelGroup = config.ChannelGroup(),
          .sdkAppVersionName = PlatformSDK::GetSDKAppVersionName(),
          .isNewCreate = login.createPlayerflag,
          .usePlayerId = login.createPlayerflag ? 0 : Account().playerId,
          .dataVersoin = fmt::to_string(config.DataVersion()),
          .lang = GameUserData::LangCache()};
}
