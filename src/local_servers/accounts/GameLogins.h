#pragma once
#include "protocol/login.h"
#include "protocol/Message.h"

class Accounts;
class GameServer;
class ZoneServer;

// Makes a game server let in the roles of accounts, one client at a time, as the state of the chosen server has it: a
// busy one has a short queue, a crowded one turns everybody away. On the game server's thread.
class GameLogins {
 public:
  GameLogins(GameServer& server, Accounts& accounts);
  void Step();  // moves the queue on, a place a second

  bool leadsNewcomers = false;  // the tutorial begins for whoever has just made a role

 private:
  Message LogIn(const msg::CSPlayerLogin& request);
  void OpenZone();

  GameServer& server;
  Accounts& accounts;
  std::shared_ptr<ZoneServer> zone;  // whose address the client was told
  int64_t playerId = 0;
  int ranking = 0;  // 0: nobody waits
  double nextMove = 0;
  bool hasWaited = false;
};
