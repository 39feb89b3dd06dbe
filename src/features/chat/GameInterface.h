#pragma once
#include <vector>

#include "base/Log.h"
#include "data/friends/FriendEnum.h"
#include "protocol/Ref.h"
#include "ui/red_points/RedPointTips.h"

namespace msg {
struct RedPointInfo;
}

// What the rest of the game tells friends and chat.
class GameInterface {
 public:
  static int GetTabConfig(FriendEnum which);  // -1 for one that is no number
  static bool IsRedPointExist(int redPointType) { return RedPoints().IsMsgContainsValue(redPointType); }

  static void GameToFriendReadPointList(const std::vector<msg::Ref<msg::RedPointInfo>>& /*points*/) {
    NOT_BUILT("marks on unread chats");
  }
};
