#include "startup/PlayerLogin.h"

#include "data/settings/GameUserData.h"
#include "engine/device/Device.h"
#include "framework/log_config/GameConfig.h"
#include "protocol/common.h"

msg::Ref<msg::DeviceInfo> DeviceDescription() {
  const Device& device = TheDevice();
  return msg::DeviceInfo{.deviceId = device.id, .deviceName = device.model, .system = device.system};
}

msg::CSPlayerLogin PlayerLogin() {
  const GameConfig& config = GameConfig::Instance();
  const GameUserData& account = Account();
  const auto& login = account.login;
  const auto& server = login.choosedServerInfo;
  return {.appVersion = config.AppVersion(),
          .resVersoin = fmt::to_string(config.ResVersion()),
          .channelId = config.ChannelId(),
          .deviceId = TheDevice().id,
          .deviceInfo = DeviceDescription(),
          .platformUid = login.userName,
          .authCode = login.authCode,
          .loginType = 1,
          .serverId = server ? server->sid : 0,
          .globalId = server ? static_cast<int32_t>(server->gid) : 0,
          .playerType = login.isVip             ? 2
                        : account.IsOldPlayer() ? 1
                                                : 0,
          .sdkUserId = login.sdkUserId,
          .channelGroup = config.ChannelGroup(),
          .isNewCreate = login.createPlayerflag,
          .usePlayerId = login.createPlayerflag ? 0 : login.playerId,
          .dataVersoin = fmt::to_string(config.DataVersion()),
          .lang = GameUserData::LangCache()};
}
