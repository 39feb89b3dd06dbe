#pragma once
#include "network/Talk.h"
#include "protocol/guide.h"

// Lets experienced players leave out the beginning.
struct SkipNewUserMgr {
  static void SendSkipNewUser() { Tell(msg::CSHaveSkipNewUser{}); }  // whether this player may choose
};
