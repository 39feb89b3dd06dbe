#pragma once
#include "protocol/login.h"

// The game servers that the local account server lists: one for each thing that a server can do to a player. One
// program answers for all of them.
struct ListedServer {
  const char *region, *group, *name;
  int globalId, state;
};

inline constexpr int recommendedServer = 1004;
inline constexpr ListedServer listedServers[] = {
    {"Eastern Seas", "1 - 3", "Old Anchorage", 1001, msg::ServerState::SERVER_STATE_DENY_NEW_PLAYER},
    {"Eastern Seas", "1 - 3", "Gullhaven", 1002, msg::ServerState::SERVER_STATE_ASWARM},  // turns everybody away
    {"Eastern Seas", "1 - 3", "Saltmarket", 1003, msg::ServerState::SERVER_STATE_BUSY},   // has a queue
    {"Eastern Seas", "4 - 6", "Windward", 1004, msg::ServerState::SERVER_STATE_RECOMMEND},
    {"Eastern Seas", "4 - 6", "Leeward", 1005, msg::ServerState::SERVER_STATE_NORMAL},
    {"Eastern Seas", "4 - 6", "Dry Dock", 1006, msg::ServerState::SERVER_STATE_MAINTAIN},
    {"Western Seas", "7 - 8", "Amber Reef", 1007, msg::ServerState::SERVER_STATE_NORMAL},
    {"Western Seas", "7 - 8", "Far Lantern", 1008, msg::ServerState::SERVER_STATE_NORMAL},
};
