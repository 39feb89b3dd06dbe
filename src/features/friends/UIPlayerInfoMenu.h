#pragma once
#include "protocol/Message.h"

namespace msg {
struct UnionMemberShowInfo;
}

// Whom a player's card shows.
struct UIPlayerInfoMenu {
  int64_t playerId = 0;
  int serverId = 0;
  std::string playerName{};
  int level = 0;
  int64_t fightPower = 0;
  std::string icon{}, unionName{};
  bool isSuccorRobot = false;
  msg::Ref<msg::UnionMemberShowInfo> clickInfo{};  // where it was opened from a union's list
  bool isTransfing = false;                        // that union's presidency is being handed over
};
