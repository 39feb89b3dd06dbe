/*
 * Answers for the channel id by asking GameConfig at each call, so that no copy of it is kept
 * here.
 */
#include "framework/log_config/PlayerSDKNeedData.h"

#include "base/Log.h"
#include "framework/log_config/GameConfig.h"

std::string PlayerSDKNeedData::ChannelId() const { return GameConfig::Instance().ChannelId(); }

int PlayerSDKNeedData::guideCurrCount() const {
  NOT_BUILT("the tutorials that are left");
  return guideAllCount;
}

std::vector<FriendSDKInfo> PlayerSDKNeedData::FriendInfos() const {
  NOT_BUILT("the player's friends");
  return {};
}
