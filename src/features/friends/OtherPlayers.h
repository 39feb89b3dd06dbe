#pragma once
#include <cstdint>

namespace CommonMethod {
// Asks for the card of another player; `tab` is what the friends' page shows behind it.
void SendOtherPlayerInfoMsg(int serverId, int64_t playerId, int tab);
}
