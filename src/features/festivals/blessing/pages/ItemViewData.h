#pragma once
#include "protocol/blessing.h"

enum class FriendTabBarType { friend_, guildMember, stranger };

// Somebody who can be invited to the player's blessing tree, or visited at theirs.
struct ItemViewData {
  msg::Ref<msg::BlessRelationInfo> info;
  FriendTabBarType type{};
  bool MeInvite = false, inviteMe = false;  // the player has asked them, and they the player
};
