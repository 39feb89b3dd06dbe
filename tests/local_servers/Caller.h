#pragma once
#include "local_servers/GameServer.h"

// Speaks with a local game server as a client does, without one.
class Caller {
 public:
  explicit Caller(GameServer& server);
  ~Caller();
  Caller(const Caller&) = delete;

  std::vector<Message> Ask(const Message& request);  // all that the server says, the reply included

 private:
  GameServer& server;
  const int socket;
  int64_t asked = 0, told = 0;
};
