#pragma once
#include "network/http/HTTPManager.h"
#include "protocol/login.h"

// For developers: nobody is asked for the list of servers, and the page shows the one that the account has.
struct ServerCtr {
  static inline bool isTestGetList = false;
  static void ReciveMessage(const HttpHandler& action) {
    action({.id = msg::SCGetServerList::Id, .message = msg::SCGetServerList{}}, true);
  }
};
