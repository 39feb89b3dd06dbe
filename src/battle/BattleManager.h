#pragma once
#include "base/Log.h"
#include "battle/FightType.h"
#include "framework/core/Singleton_Plano.h"

// Runs the battle that the player is in.
class BattleManager : public Singleton_Plano<BattleManager> {
 public:
  void Begin(FightType) { NOT_BUILT("battles"); }
  void End0() { NOT_BUILT("the end of a battle"); }
  bool IsReconnectWaiting() const {
    NOT_BUILT("the battle that the server says is still running");
    return false;
  }
  void ConfirumReconnect() { NOT_BUILT("joining a battle again"); }
  bool IsAutoChessFight() const {
    NOT_BUILT("the kind of the running battle");
    return false;
  }
  bool IsWarChessFight() const {
    NOT_BUILT("the kind of the running battle");
    return false;
  }
  void ResetFightWatchType() { fightWatchType = 0; }

  int fightWatchType = 0;  // whose record is watched
};
