#pragma once
#include <cstdint>
#include <string>

enum class FriendPageType { Friend, Email, GroupChat };

// Where "UIFriendPage" opens.
struct FriendPageParam {
  FriendPageType friendPageType = FriendPageType::Friend;
  int serverId = -1;
  int64_t playerId = -1;  // below 0: nobody in particular to chat with
  std::string playerName = {};
};
