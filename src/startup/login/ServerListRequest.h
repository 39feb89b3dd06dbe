#pragma once
#include "data/settings/DeviceData.h"
#include "data/settings/GameUserData.h"
#include "framework/config/GameConfig.h"

// The two requests for the list of servers have the same fields.
template <class Request>
Request ServerListRequest() {
  const GameConfig& config = GameConfig::Instance();
  return {.appVersion = config.AppVersion(),
          .resVersoin = fmt::to_string(config.ResVersion()),
          .platformUid = Account().login.userName,
          .channelId = config.ChannelId(),
          .deviceId = DeviceData::DeviceIdentifier()};
}
