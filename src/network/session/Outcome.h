#pragma once
#include "protocol/Message.h"

// What becomes of a request, for whoever waits for its reply, however long that takes.
struct Outcome {
  bool done = false;
  Message reply{};  // none after a refusal or a lost connection
};
