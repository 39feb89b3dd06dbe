#pragma once
#include "base/Log.h"
#include "features/friends/Contacter.h"

// The player's contacts.
class FriendData {
 public:
  static std::vector<msg::Ref<msg::FriendInfo>> MutualFriends() {
    NOT_BUILT("friends");
    return {};
  }
  static const Contacter* GetContacter(int64_t /*playerId*/) {
    NOT_BUILT("friends");
    return nullptr;
  }
  static bool IsFriendFull() {
    NOT_BUILT("how many friends there may be");
    return false;
  }
  static bool IsKuafuFriendFull() {  // of those on other servers
    NOT_BUILT("how many friends there may be");
    return false;
  }
};
