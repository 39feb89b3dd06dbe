#pragma once
#include "base/Log.h"
#include "data/LoginData.h"

// The player's way through the war-chess copies.
class WarChessCopyManager : public LoginData {
 public:
  static WarChessCopyManager& Instance() { return Data<WarChessCopyManager>(); }

  int reconnectChapterId = 0;  // of a copy that the server says is still running

  bool IsNeedReconnect() const { return reconnectChapterId > 0; }
  bool IsInited() const {
    NOT_BUILT("the copy that is being played");
    return false;
  }
  void OnEnterWarChess(int /*copyId*/) { NOT_BUILT("entering a war-chess copy"); }
  void OnWCReconnect() { NOT_BUILT("joining a copy again"); }
  void Reset() override { reconnectChapterId = 0; }
};
