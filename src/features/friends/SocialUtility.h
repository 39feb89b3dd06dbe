#pragma once
#include <cstdint>

namespace SocialUtility {
// Before a player is asked to be a friend; tells why where it can't be.
bool CheckCanAddToFriend(int serverId, int64_t playerId);
}
