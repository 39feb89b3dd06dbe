#pragma once
#include <vector>

#include "data/friends/FriendEnum.h"
#include "data/red_points/RedPointTips.h"
#include "features/chat/ChannelChatPageParam.h"
#include "framework/time/CdManager.h"
#include "protocol/Ref.h"

namespace msg {
struct RedPointInfo;
}

// What the rest of the game tells friends and chat, and what it asks of them.
class GameInterface {
 public:
  static int GetTabConfig(FriendEnum which);               // -1 for one that is no number
  static std::string_view GetIdentityStr(int identityId);  // what chats call somebody of that IdentityType
  static std::string GetSelfPlayIcon();
  static int GetServerId();  // -1 before one is chosen
  static bool IsSameServer(int serverId) { return serverId == GetServerId(); }
  static bool IsRedPointExist(int redPointType) { return RedPoints().IsMsgContainsValue(redPointType); }

  // How long the player has to wait between two messages to a channel.
  static CDEnum ChatType2CDNum(ChatType channel);
  static bool IsChannelChatCDFinish(ChatType channel);
  static bool IsChatGagged();  // tells the player until when

  static void GameToFriendAddFriend(int serverId, int64_t playerId);
  static void GameToFriendAddBlacklist(int64_t playerId);
  static void GameToFriendSendMessage(int serverId, int64_t playerId, const std::string& playerName);
  static void GameToFriendReadPointList(const std::vector<msg::Ref<msg::RedPointInfo>>& points);
};
