#pragma once

class AutoChessManager {
 public:
  static bool mIsInit() { return false; }
  static void ClearManager();
};
