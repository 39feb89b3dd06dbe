#pragma once
#include <cstdint>
#include <string>

class GameServer;

// Makes a game server tell of a player who has just begun: three heroes, a ship, some money.
void ServeStarterPlayer(GameServer& server, int64_t playerId, const std::string& name);
