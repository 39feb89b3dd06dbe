#include "framework/config/PlayerSDKNeedData.h"

#include "features/friends/FriendData.h"
#include "features/guide/GuideManagerBase.h"
#include "framework/config/GameConfig.h"

std::string PlayerSDKNeedData::ChannelId() const { return GameConfig::Instance().ChannelId(); }

int PlayerSDKNeedData::guideCurrCount() const { return guideAllCount - GuideManagerBase::UnfinishedGuideCount(); }

std::vector<FriendSDKInfo> PlayerSDKNeedData::FriendInfos() const {
  std::vector<FriendSDKInfo> infos;
  for (const Contacter* contacter : FriendData::GetDoubleFriends())
    infos.push_back({.friendPlayerId = contacter->Friend->playerId, .intimacy = contacter->FriendlyDegree()});
  return infos;
}
