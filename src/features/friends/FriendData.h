#pragma once
#include "base/Log.h"
#include "protocol/contacts.h"

// The player's contacts.
class FriendData {
 public:
  static std::vector<msg::Ref<msg::FriendInfo>> MutualFriends() {
    NOT_BUILT("friends");
    return {};
  }
};
