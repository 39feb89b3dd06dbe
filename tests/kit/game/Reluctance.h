#pragma once
#include "local_servers/GameServer.h"

// A server that refuses each kind of request the first time and says nothing the second time:
//   game.instead = Reluctance();
std::function<std::optional<Message>(const Message& request)> Reluctance();

bool KeepsTheSession(const Message& request);  // or expects no reply
