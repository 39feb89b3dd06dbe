#pragma once
#include "protocol/system.h"

// Shows the player what the server refused.
class ErrorMessageHandle {
 public:
  static void RegistNetErrorHandler();  // with the present session
  static void NetErrorHandler(const msg::ErrorMessage& error);
};
