#pragma once
#include "protocol/Message.h"

// A received message; none for an id that this client does not know.
struct NetPacket {
  int id = 0;
  Message message{};
};
