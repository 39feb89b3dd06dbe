/*
 * Sends small requests to the server on behalf of many features. The two requests for another
 * player's card first go through RememberCardOf, which stores how to show it, as the request
 * itself doesn't carry that.
 */
#include "common/Requests.h"

#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "data/settings/GameUserData.h"
#include "network/NetworkDriver.h"
#include "network/Talk.h"
#include "protocol/arena.h"
#include "protocol/gift.h"
#include "startup/telemetry/ServerDoPointManager.h"

// Gives false for oneself and then leaves the stored value alone. Both ids must match, since the
// same player id on another server is not oneself. There is one slot, so a later request replaces
// the value of an earlier one.
static bool RememberCardOf(int serverId, int64_t playerId, const FriendTabPageParams& param) {
  if (playerId == Me().playerId && serverId == Me().serverId) return false;
  Root().login.friendTabPageParam = param;
  return true;
}

void CommonMethod::SendOtherPlayerInfoMsg(int serverId, int64_t playerId, const FriendTabPageParams& param) {
  if (RememberCardOf(serverId, playerId, param))
    Ask(msg::CSPlayerInformation{.serverId = serverId, .otherId = playerId});
}

void CommonMethod::SendOtherArenaPlayerInfoMsg(int serverId, int64_t playerId, const FriendTabPageParams& param) {
  // The server id only helps to rule out oneself; the request carries just the player id.
  if (RememberCardOf(serverId, playerId, param)) Ask(msg::CSArenaPlayerFormation{.playerId = playerId});
}

void CommonMethod::SendSDKLoginVerificationCode(const std::string& codeId) {
  // Without a code nothing is sent. The reply to a sent one is only logged.
  if (codeId.empty()) return;
  NetworkDriver::Instance().SendHttp(
      msg::CSSDKLoginVerificationCode{.id = codeId, .platformUid = Account().login.userName},
      [] { Log::Info("receive SendSDKLoginVerificationCode"); });
}

void CommonMethod::SendTriggerGiftEvent(int giftTriggerType) { Tell(msg::CSTriggerOneType{.type = giftTriggerType}); }

void CommonMethod::SendSetServerStep(const std::string& key, const std::string& value) {
  ServerDoPointManager::Instance().SendDoPointSoctet(NormalPointStepType::TownPageAds,
                                                     {msg::KeyValue{.key = key, .value = value}});
}
