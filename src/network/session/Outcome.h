#pragma once
#include "protocol/Message.h"

// What becomes of a request, for whoever waits for its reply.
struct Outcome {
  bool done = false;
  Message reply{};  // none after a refusal, a time-out, a lost connection or another request
};
