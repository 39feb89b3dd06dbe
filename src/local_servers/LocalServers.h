#pragma once
#include <thread>

#include "local_servers/accounts/Accounts.h"
#include "local_servers/accounts/AccountServer.h"
#include "local_servers/accounts/GameLogins.h"
#include "local_servers/DownloadServer.h"
#include "local_servers/GameServer.h"

// The servers that a client needs, run beside it in the same process for as long as this lives.
class LocalServers {
 public:
  // They keep their files in `folder`, and offer an update of `resources`. The salt is the client's. Somebody who plays
  // is led as a newcomer, and there again with the next client; otherwise all begin anew.
  LocalServers(const std::filesystem::path& folder, const std::filesystem::path& resources, const std::string& salt,
               bool hasPlayer = false);
  std::string AccountAddress() const { return accountServer.Address(); }

 private:
  Accounts accounts;
  DownloadServer downloads;
  GameServer game;
  GameLogins logins{game, accounts};
  AccountServer accountServer;
  std::jthread thread;
};
