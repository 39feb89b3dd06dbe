#pragma once

class GameServer;

// Makes a game server tell of a player who has just begun: three heroes, a ship, some money.
void ServeStarterPlayer(GameServer& server);
