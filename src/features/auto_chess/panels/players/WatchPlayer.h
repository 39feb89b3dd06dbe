#pragma once
#include <cstdint>

// Shows the board of a player who is still in the match, and tells why it does not.
bool WatchPlayer(int64_t playerGuid);
