#pragma once
#include <string>

#include "data/friends/FriendTabPageParams.h"

// Requests that many features send.
namespace CommonMethod {
// The reply opens the card of that player as `param` says. Nothing is asked about oneself.
void SendOtherPlayerInfoMsg(int serverId, int64_t playerId, const FriendTabPageParams& param = {});
void SendOtherArenaPlayerInfoMsg(int serverId, int64_t playerId, const FriendTabPageParams& param = {});

void SendSDKLoginVerificationCode(const std::string& codeId);
void SendTriggerGiftEvent(int giftTriggerType);
void SendSetServerStep(const std::string& key, const std::string& value);  // an advert of the town page was followed
}
