#pragma once
#include "base/The.h"
#include "features/auto_chess/AutoChessCacheData.h"

class AutoChessManager {
 public:
  static AutoChessManager& Ins() { return The<AutoChessManager>(); }
  AutoChessCacheData cacheData;

  static bool mIsInit() { return false; }
  static void ClearManager();
  static void OpenMatchPage();
  bool IsHaveReconnect() const;
  void ReconnectFuc();
  void OnLeaveFightToEnterField();
  static void SendCSCancelAutoChessMatch();
};
