#pragma once
#include "network/Talk.h"
#include "protocol/welfare.h"

// The requests of the welfare pages.
class ActivityDataNet {
 public:
  static void sendSignIn(int type, int day) { Ask(msg::CSSignIn{.type = type, .day = day}); }  // type 2: a missed day
};
