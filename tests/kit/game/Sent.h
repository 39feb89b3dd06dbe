#pragma once
#include "local_servers/GameServer.h"

// How many requests of a type have reached the server: `Sent<msg::CSMails>(server)`.
template <msg::Type Request>
int Sent(const GameServer& server) {
  return static_cast<int>(std::ranges::count(server.Received(), int{Request::Id}, &Message::Id));
}
