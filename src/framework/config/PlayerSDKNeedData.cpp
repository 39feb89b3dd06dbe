#include "framework/config/PlayerSDKNeedData.h"

#include "features/friends/FriendData.h"
#include "features/guide/GuideManagerBase.h"
#include "framework/config/GameConfig.h"

std::string PlayerSDKNeedData::ChannelId() const { return GameConfig::Instance().ChannelId(); }

int PlayerSDKNeedData::guideCurrCount() const { return guideAllCount - GuideManagerBase::UnfinishedGuideCount(); }

std::vector<FriendSDKInfo> PlayerSDKNeedData::FriendInfos() const {
  std::vector<FriendSDKInfo> infos;
  for (const auto& info : FriendData::MutualFriends()) {
    infos.push_back({.friendPlayerId = info->playerId,
                     .intimacy = info->customFriendInfo ? info->customFriendInfo->friendlyDegree : 0});
  }
  return infos;
}
