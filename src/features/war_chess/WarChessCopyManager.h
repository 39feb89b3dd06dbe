#pragma once
#include "data/LoginData.h"

// The player's way through the war-chess copies.
class WarChessCopyManager : public LoginData {
 public:
  static WarChessCopyManager& Instance() { return Data<WarChessCopyManager>(); }

  int reconnectChapterId = 0;  // of a copy that the server says is still running

  void Reset() override { reconnectChapterId = 0; }
};
