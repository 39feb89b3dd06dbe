#pragma once

// Counts how long the battle has been waiting for the server, and tells whoever offers a way out.
class BattleTimeoutMgr {
 public:
  void Enable() { isEnable = true; }
  void Disable() { *this = {}; }
  bool IsEnable() const { return isEnable; }
  void Tick();

 private:
  bool isEnable = false;
  float timeOutValue = 0;
};
