#include "startup/PlayerLogin.h"

#include "base/Log.h"
#include "framework/log_config/GameConfig.h"

msg::CSPlayerLogin PlayerLogin() {
  NOT_BUILT("the account, the chosen server and the device in the login");
  const GameConfig& config = GameConfig::Instance();
  return {.appVersion = config.AppVersion(),
          .resVersoin = fmt::to_string(config.ResVersion()),
          .channelId = config.ChannelId(),
          .channelGroup = config.ChannelGroup(),
          .dataVersoin = fmt::to_string(config.DataVersion())};
}
