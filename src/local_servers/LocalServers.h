#pragma once
#include <thread>

#include "local_servers/AccountServer.h"
#include "local_servers/GameServer.h"

// The servers that a client needs, run beside it in the same process for as long as this lives.
class LocalServers {
 public:
  explicit LocalServers(int gamePort = 0, std::string_view replies = "{}");
  int GamePort() const { return game.Port(); }
  std::string AccountAddress() const { return accounts.Address(); }

 private:
  GameServer game;
  AccountServer accounts;
  std::jthread thread;
};
