#pragma once
#include "battle/states/BattleState.h"
#include "engine/routines/Routine.h"

// Joins a battle that is running on the server: builds it from the room, then asks how it stands by now.
class ReconnectStateBase : public BattleState, public IReconnectState {
 public:
  using BattleState::BattleState;
  void Leave() override { loading.Stop(); }

 protected:
  Routine LoadAndAsk();  // panel and units
  void TakeRoom(const msg::SCFightRefresh& refresh);

  Running loading;

 private:
  static void ReconnectRefresh();
  static void Result();
};
